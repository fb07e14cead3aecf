import type { ReactNode, Ref } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { BaseStyles } from '@/ui/tokens/baseStyles'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { DetailHeader, DetailHeaderCounter, DetailHeaderTitle } from './DetailHeader'
import { EmptyHeader, OverviewHeader, OverviewHeaderTitle } from './OverviewHeader'
import { Slider } from './Slider'

interface SectionComponentProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  noBorder?: boolean
  passRef?: Ref<View>
}

/**
 * A block of a detail screen or a form: a header, and contents under it. In tablet mode it is a box of its own; else
 * sections are stacked edge to edge, with lines and grey bands between them.
 *
 * A detail section holds a `DetailHeader` and a `Content` of rows; a section of a form has `noBorder`, an
 * `OverviewHeader` with `noBorder` and a `Content` with `border`.
 */
export function SectionComponent({ children, style, noBorder = false, passRef }: SectionComponentProps) {
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  if (isTabletMode)
    return (
      <View
        ref={passRef}
        style={[styles.box, !noBorder && styles.border, hasReachedMaxWidth && BaseStyles.borderRadiusStyle, style]}
      >
        {children}
      </View>
    )
  return (
    <View ref={passRef} style={[styles.background, style]}>
      {children}
      {!noBorder && <Divider wide style={styles.above} />}
    </View>
  )
}

interface ContentProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  border?: boolean
  /** Lets the content slide open and shut with `isOpen`, which counts for nothing otherwise. */
  isSlider?: boolean
  isOpen?: boolean
}

function Content({ children, style, border = false, isSlider = false, isOpen = true }: ContentProps) {
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  if (isSlider)
    return (
      <Slider isOpen={isOpen} style={[styles.content, style, hasReachedMaxWidth && BaseStyles.borderRadiusStyle]}>
        {children}
      </Slider>
    )
  return (
    <View
      style={[
        styles.content,
        border && styles.border,
        style,
        isTabletMode && hasReachedMaxWidth && BaseStyles.borderRadiusStyle,
      ]}
    >
      {children}
    </View>
  )
}

SectionComponent.Content = Content
SectionComponent.EmptyHeader = EmptyHeader
SectionComponent.DetailHeader = DetailHeader
SectionComponent.DetailHeaderTitle = DetailHeaderTitle
SectionComponent.DetailHeaderCounter = DetailHeaderCounter
SectionComponent.OverviewHeader = OverviewHeader
SectionComponent.OverviewHeaderTitle = OverviewHeaderTitle

const styles = StyleSheet.create({
  box: { marginBottom: 2 * Metrics.gridSize },
  border: { borderWidth: Metrics.lineWidth, borderColor: Tints.neutral },
  background: { backgroundColor: Tints.neutralLightest },
  above: { zIndex: 1 },
  content: { zIndex: 0, backgroundColor: Tints.neutralLightest },
})

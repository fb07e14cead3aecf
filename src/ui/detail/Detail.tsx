import { Fragment, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { isForbidden } from '@/core/api/error'
import { isAndroidLook } from '@/platform/device'
import { PrimaryButtonLight } from '@/ui/buttons/PrimaryButton'
import { ErrorLoadingView } from '@/ui/feedback/emptyViews'
import { LoadFailedBar } from '@/ui/feedback/LoadFailedLine'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { Frame, type FrameAction } from '@/ui/frame/Frame'
import { Header } from '@/ui/header/Header'
import { centred } from '@/ui/layout/centred'
import { TabStrip } from '@/ui/overview/TabStrip'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { FloatingContext } from './DetailColumn'
import { DetailHeader, type DetailTitles } from './DetailHeader'

/** How the screen's own request for its record stands. `useLoad` gives it. */
export interface DetailLoad {
  isPending: boolean
  error: unknown
  retry: () => void
}

interface DetailEdit {
  /** The button's name: "Edit contact". */
  label: string
  onPress: () => void
  /** Nothing floats; the button in the header looks disabled, and its press can tell why. */
  isLocked?: boolean
}

export interface DetailTab {
  id: string
  title: string
  /** Drawn only while the tab is selected: a `DetailColumn`, or a list that takes `useScrollProps`. */
  content: ReactNode
  /** Floats on Android and stands at the foot on iOS. "edit" floats the edit button, as the first tab does unasked. */
  action?: FrameAction | 'edit'
  /** Called at every press on the tab. */
  onPress?: () => void
}

type Content =
  | { /** A tab that the user may not see is false. */ tabs: readonly (DetailTab | false)[]; children?: undefined }
  | { tabs?: undefined; children: ReactNode }

type DetailProps = DetailTitles &
  Content & {
    load: DetailLoad
    /** A floating button on Android, a button in the header on iOS. */
    edit?: DetailEdit
    /** Such as a `ContactBar`. It folds away while the content scrolls. */
    bar?: ReactNode
  }

/**
 * The screen of one record that the store holds. The record stays while it is renewed, and also when that fails: a line
 * then says so. Until there is a record, `RecordScreen` draws `DetailPlaceholder`.
 */
export function Detail({ load, edit, bar, tabs: allTabs = [], children, ...titles }: DetailProps) {
  const [selectedId, setSelectedId] = useState<string>()
  const tabs = allTabs.filter((tab) => tab !== false)
  const tab = tabs.find(({ id }) => id === selectedId) ?? tabs[0]
  const action = tab?.action ?? (tab === tabs[0] ? 'edit' : undefined)
  const floatingEdit = edit && !edit.isLocked ? { ...edit, icon: icons.edit } : undefined
  const floating = action === 'edit' ? floatingEdit : action

  const select = (id: string) => {
    tabs.find((pressed) => pressed.id === id)?.onPress?.()
    setSelectedId(id)
  }
  return (
    <Frame
      kind="detail"
      header={<DetailHeader {...titles}>{edit && !isAndroidLook && <EditButton {...edit} />}</DetailHeader>}
      bar={bar}
      floating={floating}
    >
      {tab && <TabStrip tabs={tabs} selected={tab.id} onSelect={select} />}
      {load.error ? <LoadFailedBar error={load.error} onRetry={load.retry} /> : null}
      <FloatingContext value={isAndroidLook && Boolean(floating)}>
        <Fragment key={tab?.id}>{tab ? tab.content : children}</Fragment>
      </FloatingContext>
      {!isAndroidLook && typeof action === 'object' && (
        <View style={styles.foot}>
          <PrimaryButtonLight text={action.label} icon={action.icon} onPress={() => action.onPress()} style={centred} />
        </View>
      )}
    </Frame>
  )
}

const EditButton = ({ label, onPress, isLocked }: DetailEdit) => (
  <Header.Button icon={icons.edit} accessibilityLabel={label} disabledStylingOnly={isLocked} onPress={onPress} />
)

/** In the place of a `Detail` whose record isn't there: on its way, failed or gone. There is always a way back. */
export const DetailPlaceholder = ({ load }: { load?: DetailLoad }) => (
  <Frame kind="detail" header={<DetailHeader />}>
    {load?.isPending && <LoadingView isLoading spinnerColor={Tints.mint} />}
    {load && !load.isPending && <ErrorLoadingView onButtonPress={isForbidden(load.error) ? null : load.retry} />}
  </Frame>
)

const styles = StyleSheet.create({
  foot: {
    padding: 2 * Metrics.gridSize,
    borderTopWidth: Metrics.lineWidth,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLightest,
  },
})

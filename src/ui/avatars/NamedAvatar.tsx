import { useState } from 'react'
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Body } from '@/ui/text/typography'
import { boldWeight, fontFamily } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { entryForId } from './hashCode'

export interface NamedAvatarProps {
  firstName?: string | null
  lastName?: string | null
  /** Chooses the circle's colour. */
  id?: string | null
  /** The person's photo, shown in place of the initials. */
  url?: string | null
  /** A name beside the avatar, in a pill around both. */
  title?: string
  style?: StyleProp<ViewStyle>
  small?: boolean
}

const circleColors = [Tints.mint, Tints.ruby, Tints.aqua, Tints.gold, Tints.violet]

/** A circle with the person's photo, or with the initials in a colour that always belongs to the same person. */
export function NamedAvatar(props: NamedAvatarProps) {
  const { firstName, lastName, id, url, title, style, small } = props
  const [brokenUrl, setBrokenUrl] = useState<string>()
  return (
    <View style={[styles.container, style]}>
      {url && url !== brokenUrl ? (
        <Image
          source={{ uri: url }}
          onError={() => setBrokenUrl(url)}
          resizeMode={small ? 'stretch' : 'cover'}
          style={small ? styles.smallPhoto : styles.photo}
        />
      ) : (
        // A picture, as a photo is: nobody wants to hear "EP Els Peeters".
        <View
          aria-hidden
          style={[styles.circle, small && styles.smallCircle, { backgroundColor: entryForId(circleColors, id) }]}
        >
          <Body allowFontScaling={false} style={[styles.initials, small && styles.smallInitials]}>
            {initialsOf(firstName, lastName)}
          </Body>
        </View>
      )}
      {title ? <Body style={styles.title}>{title}</Body> : null}
    </View>
  )
}

// By whole characters, so that a name that starts with an emoji doesn't show half of it.
const initialsOf = (...names: (string | null | undefined)[]) =>
  names.map((name) => Array.from(name?.trim() ?? '')[0] ?? '').join('')

const styles = StyleSheet.create({
  container: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexGrow: 0,
    maxWidth: '100%',
    backgroundColor: 'rgba(227, 227, 230, 0.6)',
    borderRadius: 30,
  },
  photo: { width: 36, height: 36, borderRadius: 18 },
  smallPhoto: { width: 24, height: 24, borderRadius: 12 },
  circle: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  smallCircle: { width: 3 * Metrics.gridSize, height: 3 * Metrics.gridSize },
  initials: {
    color: Tints.white,
    fontFamily: fontFamily.MEDIUM,
    fontSize: 12,
    fontWeight: boldWeight('bold'),
    lineHeight: 18,
    letterSpacing: 0.6,
    textAlign: 'center',
  },
  smallInitials: { fontFamily: fontFamily.BOLD, fontSize: 8, letterSpacing: 0.4 },
  title: {
    flexShrink: 1,
    color: Tints.tealDarkest,
    fontFamily: fontFamily.MEDIUM,
    fontSize: 12,
    fontWeight: boldWeight('bold'),
    marginLeft: 8,
    marginRight: 2 * Metrics.gridSize,
    textAlign: 'center',
  },
})

import { useState } from 'react'
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { avatars } from '@/common/assets/images'
import { Metrics } from '@/ui/tokens/metrics'
import { entryForId } from './hashCode'

export interface AvatarProps {
  /** Chooses the stock picture. Without it each drawing picks another one. */
  id?: string | null
  type?: 'company' | 'user' | 'generic' | (string & {})
  /** The record's own picture. */
  url?: string | null
  style?: StyleProp<ViewStyle>
}

/** A rounded square with the record's picture, or with a stock picture that always belongs to the same record. */
export function Avatar({ id, type = 'user', url, style }: AvatarProps) {
  const [brokenUrl, setBrokenUrl] = useState<string>()
  const isOwnPicture = Boolean(url) && url !== brokenUrl
  return (
    <View style={[styles.box, style]}>
      <Image
        source={isOwnPicture ? { uri: url ?? '' } : stockPicture(type, id)}
        onError={isOwnPicture ? () => setBrokenUrl(url ?? '') : undefined}
        style={styles.picture}
      />
    </View>
  )
}

function stockPicture(type: string, id: AvatarProps['id']) {
  const pictures = type === 'company' ? avatars.company : type === 'generic' ? avatars.generic : avatars.user
  return id ? entryForId(pictures, id) : pictures[Math.floor(Math.random() * pictures.length)]
}

const styles = StyleSheet.create({
  box: { width: 36, height: 36, borderRadius: Metrics.gridSize, overflow: 'hidden' },
  picture: { width: 36, height: 36 },
})

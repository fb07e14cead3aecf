import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'

/** A strip that grows to its height and shrinks away again. Folded, it holds nothing that could be pressed. */
export const Unfold = ({ isOpen, height, children }: { isOpen: boolean; height: number; children: ReactNode }) => (
  <MotionView style={[styles.box, gliding, { height: isOpen ? height : 0 }]}>
    {isOpen && <View style={[styles.content, { height }]}>{children}</View>}
  </MotionView>
)

const gliding = glide({ height: 60 })

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  content: { position: 'absolute', top: 0, right: 0, left: 0, justifyContent: 'center' },
})

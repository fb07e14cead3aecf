import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'

/** A phone lays its keyboard over the app. Room for it is made here, once: for screens, toasts and dialogs alike. */
export const AboveKeyboard = ({ children }: { children: ReactNode }) => (
  <KeyboardAvoidingView behavior="padding" style={styles.fill}>
    {/* What is placed absolutely pays no heed to its parent's padding. */}
    <View style={styles.fill}>{children}</View>
  </KeyboardAvoidingView>
)

const styles = StyleSheet.create({
  fill: { flex: 1 },
})

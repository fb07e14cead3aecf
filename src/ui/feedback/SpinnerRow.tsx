import { StyleSheet } from 'react-native'
import { Tints } from '@/ui/tokens/tints'
import { Spinner } from './Spinner'

/** Holds the place of a row that is on its way. */
export const SpinnerRow = () => <Spinner color={Tints.mint} style={styles.row} />

const styles = StyleSheet.create({
  row: { minHeight: 60 },
})

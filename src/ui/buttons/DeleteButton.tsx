import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { SecondaryButtonRed } from '@/ui/buttons/SecondaryButton'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface DeleteButtonProps {
  text: string
  /** Title and message of the question that comes first. */
  title: string
  subTitle: string
  /** Null when the record can't be deleted: title and message then say why, and nothing is asked. */
  onDelete: (() => void) | null
  color?: string
}

/** The red button at the foot of an edit screen. It asks first; only "Delete" goes on. */
export function DeleteButton({ text, title, subTitle, onDelete, color }: DeleteButtonProps) {
  const ask = () =>
    showAlert({
      title,
      message: subTitle,
      buttons: onDelete
        ? [
            { text: translate('alert.cancel') },
            { text: translate('alert.delete'), style: 'destructive', onPress: () => onDelete() },
          ]
        : undefined,
      cancelable: false,
    })
  return (
    <View style={styles.block}>
      <SecondaryButtonRed text={text} icon={icons.trashFilled} onPress={ask} textStyle={styles.text} color={color} />
    </View>
  )
}

const styles = StyleSheet.create({
  block: { padding: 2 * Metrics.gridSize, backgroundColor: Tints.neutralLight },
  text: { fontSize: 16 },
})

/*
 * Presents a deal in the general detail header, with an optional won label and extra text side by
 * side, and contact buttons docked below. Outside the Android look an edit button lies over the
 * top right corner. The remaining properties go to both the buttons and the header.
 */
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { Icon } from '@/ui/older/Icon'
import { ContactButtons, type ContactButtonsProps } from './ContactButtons'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { LabelWon } from './kitLabels'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { type DetailHeaderProps, Header } from './Header'

interface DealHeaderProps extends DetailHeaderProps, Omit<ContactButtonsProps, 'style'> {
  dealExtraInfo?: string
  /** Says that the deal is won. */
  showLabel?: boolean
  /**
   * Leaving this out doesn't hide the edit button; a press then has no effect.
   */
  onEditDealPress?: () => void
}

/**
 * The remaining properties are spread last into the header, so a caller's own avatar, extra info
 * or docked view replaces the one built here.
 */
export const DealHeader = ({ dealExtraInfo, showLabel = false, onEditDealPress, ...props }: DealHeaderProps) => (
  <View>
    <Header
      avatar={<Icon source={icons.checkmarkBadged} backgroundColor={null} />}
      extraInfo={
        (dealExtraInfo || showLabel) && (
          <View style={styles.row}>
            {showLabel && <LabelWon style={styles.label} />}
            {dealExtraInfo && <ExtraInfo text={dealExtraInfo} textColor={Tints.tealLight} />}
          </View>
        )
      }
      dockedView={<ContactButtons {...props} />}
      {...props}
    />
    {!isAndroidLook && (
      <ActionButton
        icon={icons.edit}
        color={Tints.tealLight}
        accessibilityLabel={translate('deal.edit')}
        onPress={() => onEditDealPress?.()}
        style={styles.edit}
      />
    )}
  </View>
)

/**
 * The edit button is positioned against the outer view, so it takes no room in the layout, and its
 * zIndex keeps it above the header.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { marginRight: Metrics.gridSize },
  edit: { position: 'absolute', top: 0, right: 0, zIndex: 1, backgroundColor: Tints.transparent },
})

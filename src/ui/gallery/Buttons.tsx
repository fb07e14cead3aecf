/*
 * Lays out the app's buttons by family, each family in an `Example` of its own. Round, primary,
 * secondary and tertiary buttons are imported as whole modules and looped over, so a variant that
 * is added to one of them turns up here by itself. Written-out examples after the loops add states
 * that the loops don't reach, such as loading, an icon or a very long label.
 */
import { icons } from '@/common/assets/images'
import { ActionButton } from '@/ui/buttons/ActionButton'
import * as primary from '@/ui/buttons/PrimaryButton'
import * as round from '@/ui/buttons/RoundButton'
import * as secondary from '@/ui/buttons/SecondaryButton'
import * as tertiary from '@/ui/older/TertiaryButton'
import { Tints } from '@/ui/tokens/tints'
import { Example } from './Example'

/**
 * The buttons need a handler to look as they do in use; pressing them here has no effect.
 */
const nothing = () => {}
/**
 * Gives the written-out examples a plain tag, while the loop still goes over the whole module.
 */
const { PrimaryButton } = primary

/**
 * The loops draw every runtime export of a module as a component, so a constant or helper exported
 * beside the buttons would break this page. The label is what remains of the export's name:
 * `SecondaryButtonRed` becomes "Red", and `SecondaryButton` leaves an empty string, for which
 * "Secondary" steps in. The secondary family is drawn twice, on a light and on a dark ground.
 */
export const Buttons = () => (
  <>
    <Example name="ActionButton" row>
      <ActionButton icon={icons.edit} accessibilityLabel="Edit" onPress={nothing} />
      <ActionButton icon={icons.closeSmall} color={Tints.ruby} small accessibilityLabel="Remove" onPress={nothing} />
      <ActionButton icon={icons.edit} disabled accessibilityLabel="Edit" onPress={nothing} />
      <ActionButton icon={icons.pdf} isColored accessibilityLabel="Open" onPress={nothing} />
      <ActionButton icon={icons.phoneFilled} />
    </Example>
    <Example name="RoundButton" row dark>
      {Object.entries(round).map(([name, Button]) => (
        <Button key={name} icon={icons.marker} accessibilityLabel={name} onPress={nothing} />
      ))}
      <round.RoundButton dark icon={icons.phone} accessibilityLabel="Call" onPress={nothing} />
    </Example>
    <Example name="PrimaryButton" row dark>
      {Object.entries(primary).map(([name, Button]) => (
        <Button key={name} text={name.replace('PrimaryButton', '') || 'Primary'} onPress={nothing} />
      ))}
      <PrimaryButton text="Picture" icon={icons.add} onPress={nothing} />
      <PrimaryButton text="Loading" isLoading disabled onPress={nothing} />
      <PrimaryButton text="Both" icon={icons.add} isLoading onPress={nothing} />
      <PrimaryButton
        text="A label that is wider than a phone’s window takes a second line and stays whole"
        onPress={nothing}
      />
    </Example>
    {[false, true].map((dark) => (
      <Example key={String(dark)} name="SecondaryButton" row dark={dark}>
        {Object.entries(secondary).map(([name, Button]) => (
          <Button key={name} text={name.replace('SecondaryButton', '') || 'Secondary'} onPress={nothing} />
        ))}
        <secondary.SecondaryButtonRed text="Delete" icon={icons.trashFilled} onPress={nothing} />
      </Example>
    ))}
    <Example name="TertiaryButton" row dark>
      {Object.entries(tertiary).map(([name, Button]) => (
        <Button key={name} text={name} cross onPress={nothing} />
      ))}
    </Example>
  </>
)

/*
 * Shows switches, check boxes, icons, bars and dividers next to each other in their variants,
 * grouped by `Example`. One boolean drives the enabled toggles, the first checkbox and the fading
 * text, so a change in one of them is seen in the others. The remaining samples have fixed props
 * and keep no state here. Lists of sizes, numbers or prop objects are mapped to elements, so a
 * further variant is usually one more entry in such a list.
 */
import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { Divider } from '@/ui/bars/Divider'
import { Divider as KitDivider } from '@/ui/older/KitDivider'
import { PartitionBar } from '@/ui/bars/PartitionBar'
import { ProgressBar } from '@/ui/bars/ProgressBar'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { CheckBox } from '@/ui/controls/CheckBox'
import { Fade } from '@/ui/older/Fade'
import { Icon, IconGreen, IconPurple } from '@/ui/older/Icon'
import { RadioButton } from '@/ui/older/RadioButton'
import { Toggle } from '@/ui/older/Toggle'
import { Checkbox } from '@/ui/selectors/Checkbox'
import { Body } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'
import { Example } from './Example'

/**
 * The divider samples take their React key from the names of their props: `{}` gives an empty key,
 * `{ wide: true, light: true }` gives "wide,light". Two looks in one list with the same prop names
 * but other values would therefore clash. The progress values include 1.4 to show what the bar
 * does with a fraction above 1, and the last partition runs from 70 to 70 + 30 = 100.
 */
export function Controls() {
  // Shared by three toggles, a checkbox, the button and `Fade`. The button flips it from outside
  // the toggles, which shows whether they follow a changed `checked` prop and not just their own
  // presses.
  const [isOn, setIsOn] = useState(true)
  return (
    <>
      <Example name="Toggle and Fade" row>
        {(['small', 'medium', 'large'] as const).map((size) => (
          <Toggle key={size} size={size} label={size} checked={isOn} onChange={setIsOn} />
        ))}
        <Toggle disabled checked accessibilityLabel="On" />
        <Toggle disabled accessibilityLabel="Off" />
        <PrimaryButton text="Change from outside" onPress={() => setIsOn(!isOn)} />
        <Fade visible={isOn}>
          <Body>Shown while it is on</Body>
        </Fade>
      </Example>
      <Example name="Checkbox, CheckBox, RadioButton" row>
        <Checkbox checked={isOn} onChange={setIsOn} accessibilityLabel="Choice" />
        <Checkbox disabled accessibilityLabel="Choice" />
        <Checkbox disabled checked accessibilityLabel="Choice" />
        <CheckBox checked accessibilityLabel="Choice" />
        <CheckBox checked readonly accessibilityLabel="Choice" />
        <RadioButton checked accessibilityLabel="Choice" />
        <RadioButton checked readonly accessibilityLabel="Choice" />
      </Example>
      <Example name="Icon" row>
        <Icon source={icons.trashFilled} backgroundColor={Tints.error} />
        <IconGreen source={icons.phoneFilled} />
        <IconPurple source={icons.phoneFilled} />
        <Icon source={icons.playFilled} backgroundColor={null} iconTintColor={Tints.teal} />
      </Example>
      <Example name="ProgressBar: 0, 40 %, 140 %">
        {[0, 0.4, 1.4].map((progress) => (
          <ProgressBar key={progress} progress={progress} label="Paid" style={{ margin: 8 }} />
        ))}
      </Example>
      <Example name="PartitionBar: at the end, in the middle, at the start">
        {[0, 35, 70].map((startedAt) => (
          <PartitionBar key={startedAt} value={30} startedAt={startedAt} style={{ marginVertical: 8 }} />
        ))}
      </Example>
      <Example name="Divider: inset, wide, wide light, dark">
        {[{}, { wide: true }, { wide: true, light: true }, { dark: true }].map((look) => (
          <Divider key={Object.keys(look).join()} {...look} style={{ marginVertical: 8 }} />
        ))}
      </Example>
      <Example name="Kit Divider: inset, wide, error, big">
        {[{}, { wide: true }, { color: Tints.error }].map((look) => (
          <KitDivider key={Object.keys(look).join()} {...look} style={{ marginVertical: 8 }} />
        ))}
        <KitDivider big />
      </Example>
    </>
  )
}

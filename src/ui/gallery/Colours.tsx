/*
 * Draws the four tint groups as labelled rows of small swatches, one `Example` for a group. Names
 * and values come straight from the token objects, so a tint added to a group appears here without
 * a change.
 */
import { StyleSheet, View } from 'react-native'
import { XtraSmall } from '@/ui/text/tokenTexts'
import { GeneralTints, PrimaryTints, SecondaryTints, StateTints, Tints } from '@/ui/tokens/tints'
import { Example } from './Example'

/**
 * The shorthand object turns the import names into captions, so renaming a group's export renames
 * its heading and key too.
 */
export const Colours = () =>
  Object.entries({ GeneralTints, PrimaryTints, SecondaryTints, StateTints }).map(([group, tints]) => (
    <Example key={group} name={group} row>
      {Object.entries(tints).map(([name, backgroundColor]) => (
        <View key={name} style={styles.tint}>
          <View style={[styles.colour, { backgroundColor }]} />
          <XtraSmall numberOfLines={1} style={styles.name}>
            {name}
          </XtraSmall>
        </View>
      ))}
    </Example>
  ))

const styles = StyleSheet.create({
  tint: { width: 70 },
  colour: { height: 32, borderRadius: 4, borderWidth: 1, borderColor: Tints.neutral },
  name: { color: Tints.neutralDarkest },
})

/*
 * Lists a button for each key of a table, and once one is pressed draws that key's elements in
 * place of the list. The choice is the only state, and nothing here takes it back, so a second
 * fault needs a fresh start of the app. Some entries are wrong as soon as they are drawn. Others
 * wait for their "Go on", which runs the task given to `Doing` or is itself what can't be reached.
 */
import { type ReactNode, useState } from 'react'
import { AppRegistry, Pressable, ScrollView, type StyleProp, Text, TextInput, View, type ViewStyle } from 'react-native'

/** Not Brevano: an app with a button for each fault that must fail a journey. See `checks.journey.ts`. */

interface ButtonProps {
  name: string
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/**
 * The caller's style comes last and so wins over the height of 40: with `{ height: 0 }` the button
 * has no height at all.
 */
const Button = ({ name, onPress, style }: ButtonProps) => (
  <Pressable role="button" onPress={onPress} style={[{ height: 40 }, style]}>
    <Text>{name}</Text>
  </Pressable>
)

function Doing({ task }: { task: () => unknown }) {
  return <Button name="Go on" onPress={() => void task()} />
}

function fail(): never {
  throw new Error('Out of order')
}

/**
 * The keys are also the names of the buttons, and `checks.journey.ts` presses them by these words.
 * The 0 in "a bare text" matters: React draws nothing for `false` or `null`, but it draws a zero.
 */
const faults: Record<string, ReactNode> = {
  'a thrown error': <Doing task={fail} />,
  'an error in a timer': <Doing task={() => setTimeout(fail, 100)} />,
  'an error in the log': <Doing task={() => console.error('Out of order')} />,
  'a bare text': <View>{0}</View>,
  'an element without size': <Button name="Go on" style={{ height: 0 }} />,
  'a text that is too high': <Text style={{ width: 60, height: 20 }}>More than fits on one line</Text>,
  'a text that its parent cuts': (
    <View style={{ height: 8, overflow: 'hidden' }}>
      <Text style={{ position: 'absolute' }}>Half a line</Text>
    </View>
  ),
  'a text beyond the edge': <Text style={{ marginLeft: 300, width: 100 }}>Far out</Text>,
  'a control under the status bar': <Button name="Go on" style={{ position: 'absolute', top: 0 }} />,
  'a control under the navigation bar': <Button name="Go on" style={{ position: 'absolute', bottom: 0 }} />,
  'a control behind the keyboard': (
    <>
      <TextInput autoFocus />
      <Button name="Go on" style={{ position: 'absolute', bottom: 100 }} />
    </>
  ),
  'a list that ends behind the keyboard': (
    <ScrollView>
      <TextInput autoFocus />
      <Button name="Go on" style={{ marginTop: 2000, marginBottom: 100 }} />
    </ScrollView>
  ),
  'a tap that only closes the keyboard': (
    <ScrollView>
      <TextInput autoFocus />
      <Button name="Go on" />
    </ScrollView>
  ),
  'a covered control': (
    <>
      <Button name="Go on" />
      <View style={{ position: 'absolute', inset: 0 }} />
    </>
  ),
}

function FaultyApp() {
  const [chosen, choose] = useState<string>()
  return (
    <View style={{ flex: 1, paddingTop: 40 }}>
      {chosen
        ? faults[chosen]
        : Object.keys(faults).map((name) => <Button key={name} name={name} onPress={() => choose(name)} />)}
    </View>
  )
}

AppRegistry.registerComponent('main', () => FaultyApp)

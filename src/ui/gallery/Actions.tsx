/*
 * Shows in the gallery the parts that react to a press: toasts, a bottom sheet, contact bars and
 * quick options. The toast buttons dispatch straight to the app's store, so the messages are drawn
 * by whatever listens there and not by this component. Its only state of its own is whether the
 * sheet is open. The rest is fixed sample data in different combinations.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { dispatch } from '@/core/store'
import { actionCreators, newToastTimestamp } from '@/core/toasts/actions'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { ContactBar } from '@/ui/contactBar/ContactBar'
import { Header } from '@/ui/header/Header'
import { types } from '@/ui/quickOptions/options'
import { QuickOptions } from '@/ui/quickOptions/QuickOptions'
import { TableCell } from '@/ui/rows/TableCell'
import { BottomSheet } from '@/ui/sheet/BottomSheet'
import { Body } from '@/ui/text/typography'

const { showToast, updateToast } = actionCreators
/**
 * Stands in where a handler is required but the example has nothing to do.
 */
const nothing = () => {}
/**
 * Two entries of different types; one contact bar below gets both, and another only the first.
 */
const addresses = [
  { fullAddress: 'Dok-Noord 3A, 9000, Gent', type: 'primary' },
  { fullAddress: 'Kerkstraat 108, 9050, Gentbrugge', type: 'delivery' },
]
/**
 * The index starts at 0, so the names run from "Colleague 1" to "Colleague 30". They are all
 * different, which lets the name serve as both key and id of a row.
 */
const colleagues = Array.from({ length: 30 }, (_, index) => `Colleague ${index + 1}`)

/** A message that reports progress, then its outcome, as uploads do. */
function upload() {
  // Both actions carry this one timestamp, which ties the update to the toast that was shown. A
  // new one for the second action would break that tie.
  const timestamp = newToastTimestamp()
  dispatch(
    showToast({
      timestamp,
      title: 'Uploading 3 files …',
      isLoading: true,
      isClearable: false,
      hideAfterTimeout: false,
    }),
  )
  // Two seconds later the three switches turn round: the toast stops loading, can be cleared, and
  // hides after its timeout of 3000 ms. Until then it could be neither cleared nor timed out, so
  // without this update it would stay. The timer touches the store and no component state, so it
  // doesn't depend on the gallery still being on screen.
  setTimeout(
    () =>
      dispatch(
        updateToast({
          timestamp,
          title: '3 files uploaded',
          isLoading: false,
          isClearable: true,
          hideAfterTimeout: true,
          timeoutDuration: 3000,
        }),
      ),
    2000,
  )
}

export function Actions() {
  const [isOpen, setIsOpen] = useState(false)
  // Shared by the cancel button, a press outside the sheet and each row, so choosing a colleague
  // only closes the sheet.
  const close = () => setIsOpen(false)
  // The contact bars get all ways of contact, an address alone, and a phone number with a
  // customer. The rows of quick options hold four, two and one; the `false` in the second is what
  // a condition that isn't met leaves among the children, and the row has to cope with it.
  // `disabled` and `disabledStylingOnly` stand in the same row for comparison.
  return (
    <>
      <View style={styles.buttons}>
        <PrimaryButton text="Toast" onPress={() => dispatch(showToast({ title: 'Work order sent' }))} />
        <PrimaryButton
          text="With action"
          onPress={() =>
            dispatch(
              showToast({
                title: 'Your call with Els Peeters ended after 4 minutes and 12 seconds. Do you want to log it?',
                customActionText: 'Log call',
                customAction: nothing,
              }),
            )
          }
        />
        <PrimaryButton text="Upload" onPress={upload} />
        <PrimaryButton text="Sheet" onPress={() => setIsOpen(true)} />
      </View>
      <BottomSheet isOpen={isOpen} title="Colleagues" onCancel={close} onPressOutside={close}>
        {colleagues.map((name) => (
          <TableCell key={name} id={name} onPress={close}>
            <TableCell.Title>
              <Body>{name}</Body>
            </TableCell.Title>
          </TableCell>
        ))}
      </BottomSheet>

      <Header>
        <Header.Row>
          <Header.TitleGroup>
            <Header.Title>Els Peeters</Header.Title>
          </Header.TitleGroup>
        </Header.Row>
        <ContactBar phone="+32 9 298 06 15" mobile="+32 470 12 34 56" email="els@example.com" addresses={addresses} />
        <ContactBar addresses={addresses.slice(0, 1)} />
        <ContactBar phone="+32 9 298 06 15" customer={{ id: '1', type: 'contact' }} />
      </Header>

      <QuickOptions>
        <QuickOptions.Option type={types.TRACK_TIME} title="Track time" onPress={nothing} />
        <QuickOptions.Option type={types.ADD} title="Follow-up" onPress={nothing} disabledStylingOnly />
        <QuickOptions.Option type={types.CALL} title="Call" onPress={nothing} />
        <QuickOptions.Option type={types.TEXT} title="Text" onPress={nothing} disabled />
      </QuickOptions>
      <QuickOptions>
        <QuickOptions.Option type={types.TRACK_TIME} title="Track time" onPress={nothing} disabled />
        {false}
        <QuickOptions.Option type={types.DONE} title="Mark as done" onPress={nothing} />
      </QuickOptions>
      <QuickOptions>
        <QuickOptions.Option type={types.DONE} title="Mark as done" onPress={nothing} />
      </QuickOptions>
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 16 },
})

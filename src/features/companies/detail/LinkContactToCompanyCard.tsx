import { Portal } from '@gorhom/portal'
import { useId, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import type { Contact } from '@/records/types/people'
import { Divider } from '@/ui/bars/Divider'
import { PrimaryButtonNegativePurple } from '@/ui/buttons/PrimaryButton'
import { Layer } from '@/ui/dialogs/Layer'
import { ErrorMessages } from '@/ui/feedback/Error'
import { Lockable } from '@/ui/frame/Lockable'
import type { RequestStatus } from '@/ui/kit/useRequest'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Title, XtraSmall } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface CardProps {
  contact: Contact
  companyName: string
  /** The card stays until the link is made, and keeps what was typed when that fails. */
  status: RequestStatus
  /** Without a function when the step was skipped, or nothing typed. */
  onFinish: (position?: string) => void
  /** Only the back button leaves without linking. */
  onCancel: () => void
}

/** Asks what a contact does at the company. It lies over the whole app, so nothing that loads below takes it away. */
export function LinkContactToCompanyCard(props: CardProps) {
  const id = useId()
  // Kept here too: the card goes while another screen, such as the no-internet one, lies over its own.
  const kept = useRef('')
  return useIsScreenInFront() ? (
    <Portal name={id} hostName="bottomSheet">
      <Card key={id} {...props} getKept={() => kept.current} keep={(text) => void (kept.current = text)} />
    </Portal>
  ) : null
}

interface Typing {
  getKept: () => string
  keep: (position: string) => void
}

function Card(props: CardProps & Typing) {
  const { contact, companyName, status, onFinish, onCancel, getKept, keep } = props
  // What comes through a portal is one drawing late: the input would lose its cursor, and letters.
  const [position, setPosition] = useState(getKept)
  const name = [contact.last_name, contact.first_name].filter(Boolean).join(' ')
  const question = translate('company.which_function', { name, company_name: companyName })
  const label = translate('communication.function')
  const confirm = () => onFinish(position.trim() || undefined)
  return (
    <Layer role="dialog" name={question} onBack={onCancel} style={styles.card}>
      <ErrorMessages error={status.error} style={styles.error} />
      <Lockable isLocked={status.isPending}>
        <View style={styles.content}>
          <Image source={icons.building} style={styles.icon} />
          <View style={styles.question}>
            <Title style={styles.light}>{question}</Title>
            <XtraSmall style={[styles.light, styles.label]}>{label}</XtraSmall>
            <TableCell.TextInput
              accessibilityLabel={label}
              autoFocus
              clearButtonMode="while-editing"
              onChangeText={(text) => {
                setPosition(text)
                keep(text)
              }}
              onSubmitEditing={confirm}
              returnKeyType="done"
              selectionColor={Tints.violetLight}
              style={[styles.light, styles.input]}
              value={position}
            />
            <Divider wide />
          </View>
        </View>
        <PrimaryButtonNegativePurple
          text={translate('company.add_function')}
          isLoading={status.isPending}
          onPress={confirm}
        />
        <Pressable role="button" onPress={() => onFinish()} style={styles.skip}>
          <Body style={styles.light}>{translate('company.add_function_skip')}</Body>
        </Pressable>
      </Lockable>
    </Layer>
  )
}

const { gridSize } = Metrics

const styles = StyleSheet.create({
  card: { paddingHorizontal: 3 * gridSize, paddingBottom: gridSize, backgroundColor: Tints.violetDark },
  error: { marginHorizontal: 0, marginBottom: 2 * gridSize },
  content: { flexDirection: 'row', gap: 2 * gridSize, marginBottom: 3 * gridSize },
  icon: { width: 24, height: 24, tintColor: Tints.neutralLightest },
  question: { flex: 1 },
  light: { color: Tints.neutralLightest },
  label: { marginTop: 2 * gridSize },
  input: { height: 44 },
  skip: { minHeight: 6 * gridSize, marginTop: gridSize, alignItems: 'center', justifyContent: 'center' },
})

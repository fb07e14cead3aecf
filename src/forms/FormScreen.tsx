import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import type { ScrollProps } from '@/ui/collapsable/collapse'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { ErrorMessages } from '@/ui/feedback/Error'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { SaveStatus } from '@/ui/feedback/SaveStatus'
import { Lockable } from '@/ui/frame/Lockable'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/ModalHeader'
import { useLastKnown } from '@/ui/kit/useLastKnown'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { Metrics } from '@/ui/tokens/metrics'
import { Form, type FormHandle, type FormProps } from './Form'
import { SaveContext } from './kit/formContext'
import { activate, keepCursorInSight, scrollToChild } from './kit/places'

/** What `useRequest` gives. */
interface Status {
  isPending: boolean
  error?: unknown
}

interface FormScreenProps<Values> extends Omit<FormProps<Values>, 'initialValues' | 'ref'> {
  title: string
  subtitle?: string
  /**
   * Absent while what the form starts from is loading. A time such as "now" belongs in a `useState`. An edit starts
   * from what is `stored`, unless it shows a default for something that the record lacks.
   */
  initialValues?: Values
  /** The loading of those values. Its failure shows, with "Retry", as long as there are none. */
  load?: { error?: unknown; retry: () => void }
  /** The save, or the save and the delete: the spinner and the error follow them, and a running one locks the form. */
  status?: Status | readonly Status[]
  /** A save needs something that is still on its way: "Save" waits, and the form can be filled in. */
  isWaiting?: boolean
  /** The values are an old copy, which a save would write back: there is no "Save" until they are renewed. */
  isOutdated?: boolean
  /** The name of the `FormSection` or field at which the form opens. */
  openAt?: string
  /** In place of the usual header, the status bar's strip included. It gets what "Save" does, and when it can't. */
  renderHeader?: (save: () => void, isBusy: boolean) => ReactNode
  /** Without it "Cancel" closes the screen. */
  onCancel?: () => void
  /** "Save" was pressed, whether or not the values turn out to be right. */
  onSavePress?: () => void
  /** Belongs to the header, and folds away while the form scrolls. */
  top?: ReactNode
  /** Stands free above the fields in a wide window of the tablet layout, in grid units. */
  topMargin?: number
  /** Stays at the foot of the screen, above the keyboard. */
  bottom?: ReactNode
}

/** The frame of every add and edit screen. Its children are sections of fields and, last, a delete button. */
export function FormScreen<Values extends object>(props: FormScreenProps<Values>) {
  const {
    title,
    subtitle,
    initialValues,
    load,
    status,
    isWaiting = false,
    isOutdated,
    openAt,
    onCancel,
    onSavePress,
    renderHeader,
    top,
    topMargin = 2,
    bottom,
    children,
    ...formProps
  } = props
  const form = useRef<FormHandle>(null)
  const scrollView = useRef<ScrollView>(null)
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  const space = isTabletMode && hasReachedMaxWidth ? topMargin * Metrics.gridSize : 0
  const isInFront = useIsScreenInFront()
  const { isPending: isSaving, error } = useLastStatus([status ?? []].flat())
  const isBusy = isSaving || isWaiting
  const stored = useLastKnown(props.stored)
  const values = useLastKnown(initialValues) ?? stored

  // What loads above the opening section moves it: it is followed until the user takes over.
  const isOpening = useRef(true)
  const stopOpening = () => void (isOpening.current = false)
  function showOpeningSection() {
    const section = openAt && isOpening.current ? form.current?.findSection(openAt) : undefined
    if (section) scrollToChild(section.view.current, scrollView.current, 0)
  }

  // The keyboard that a wrong field calls up comes later, and would cover the message under it.
  const awaitsKeyboard = useRef<View>(null)
  function followKeyboard() {
    const message = awaitsKeyboard.current
    awaitsKeyboard.current = null
    if (message) scrollToChild(message, scrollView.current)
    else keepCursorInSight(scrollView.current)
  }

  // A refusal may be long, and scrolls along. The cursor is back in its field by now, which may be far down.
  const refusal = useRef<View>(null)
  useEffect(() => {
    if (!error) return
    awaitsKeyboard.current = refusal.current
    scrollToChild(refusal.current, scrollView.current)
  }, [error])

  function leaveToUser() {
    stopOpening()
    awaitsKeyboard.current = null
  }

  function save() {
    if (isBusy || isOutdated || !isInFront) return
    onSavePress?.()
    leaveToUser()
    const wrong = form.current?.submit()
    if (!wrong) return
    if (wrong.input?.current && !Keyboard.isVisible()) awaitsKeyboard.current = wrong.view.current
    activate(wrong)
    scrollToChild(wrong.view.current, scrollView.current)
  }

  const renderBody = (scrollProps?: ScrollProps) => (
    <>
      <Divider wide light />
      {values ? (
        <>
          <SaveStatus isBusy={isBusy} />
          <ScrollView
            {...scrollProps}
            ref={scrollView}
            keyboardShouldPersistTaps="handled"
            onContentSizeChange={(width, height) => {
              scrollProps?.onContentSizeChange?.(width, height)
              showOpeningSection()
            }}
            onLayout={(event) => {
              scrollProps?.onLayout?.(event)
              followKeyboard()
            }}
            onScrollBeginDrag={leaveToUser}
          >
            <View
              onFocus={stopOpening}
              onPointerDown={leaveToUser}
              onTouchStart={leaveToUser}
              // Without a space the line above the first section is the header's.
              style={[isTabletMode && centred, { marginTop: space || -Metrics.lineWidth }]}
            >
              <View ref={refusal} collapsable={false}>
                <ErrorMessages error={error} style={styles.refusal} />
              </View>
              <Lockable isLocked={isSaving}>
                <Form {...formProps} stored={stored} initialValues={values} ref={form}>
                  <SaveContext value={save}>{children}</SaveContext>
                </Form>
              </Lockable>
              <View style={styles.foot} />
            </View>
          </ScrollView>
        </>
      ) : (
        <LoadingView isLoading={!load?.error}>{load ? <RequestFailed onRetry={load.retry} /> : null}</LoadingView>
      )}
    </>
  )

  return (
    <ModalFrame hasOwnTop={Boolean(renderHeader)}>
      {renderHeader ? (
        <OwnHeader render={renderHeader} onSave={save} isBusy={isBusy} />
      ) : (
        <Header
          title={title}
          subtitle={subtitle}
          onCancel={onCancel}
          onSave={values && !isOutdated ? save : undefined}
          isSaving={isBusy}
        />
      )}
      {top ? (
        <Collapsable renderCollapsableView={() => <Lockable isLocked={isSaving}>{top}</Lockable>}>
          {renderBody}
        </Collapsable>
      ) : (
        renderBody()
      )}
      {values && bottom ? (
        <View style={isTabletMode && centred}>
          <Lockable isLocked={isSaving}>{bottom}</Lockable>
        </View>
      ) : null}
    </ModalFrame>
  )
}

interface OwnHeaderProps {
  render: NonNullable<FormScreenProps<never>['renderHeader']>
  onSave: () => void
  isBusy: boolean
}

const OwnHeader = ({ render, onSave, isBusy }: OwnHeaderProps) => render(onSave, isBusy)

/** Of several requests only the one that ran last has its say: a refused delete is old news after a save. */
function useLastStatus(statuses: readonly Status[]): Status {
  const [last, setLast] = useState(0)
  const running = statuses.findIndex(({ isPending }) => isPending)
  if (running >= 0 && running !== last) setLast(running)
  return statuses[running >= 0 ? running : last] ?? { isPending: false }
}

const styles = StyleSheet.create({
  refusal: { marginVertical: 2 * Metrics.gridSize },
  foot: { paddingBottom: 3 * Metrics.gridSize },
})

/*
 * Shows what a user sees when something is filtered, empty, loading or failed: banners, error
 * lists, empty views, messages and a loading view. Apart from the filter bar, which can be
 * cleared, the samples are static and their buttons do nothing. Parts meant to fill a screen are
 * put in boxes of a fixed height, so that many of them fit below each other on one page.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { emptystates, icons, illustrations } from '@/common/assets/images'
import { ActiveFilter } from '@/ui/feedback/ActiveFilter'
import { Banner } from '@/ui/feedback/Banner'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { EmptyView as EmptyMessage } from '@/ui/feedback/EmptyMessage'
import { EmptyViewContacts, EmptyViewInvoices, EmptyViewMeetings, ErrorLoadingView } from '@/ui/feedback/emptyViews'
import { ErrorMessages } from '@/ui/feedback/Error'
import { FloatingActionButton } from '@/ui/feedback/FloatingActionButton'
import { HighlightedText } from '@/ui/feedback/HighlightedText'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { Message, MessageButton } from '@/ui/feedback/Message'

/**
 * An error shaped like a refused request, with two titles to show how several messages are laid
 * out. The second `ErrorMessages` gets a plain `TypeError` instead, which has no `body`, so both
 * kinds of input are seen.
 */
const refused = {
  body: { errors: [{ title: 'The e-mail address is not valid' }, { title: 'Choose a company entity' }] },
}
/**
 * Fills callbacks whose effect does not matter here, so that the buttons are drawn.
 */
const nothing = () => {}

/**
 * The highlight sample searches for "GREAT " in a text that has "great ", so it shows how the
 * component treats a difference in case. The meetings view receives `title={null}`, an explicit
 * null and not an omitted prop, together with its own picture and subtitle.
 */
export function Feedback() {
  // Clearing the filter removes the bar, and nothing here sets the value back to true; it returns
  // when the section is mounted again.
  const [hasFilter, setHasFilter] = useState(true)
  return (
    <>
      {hasFilter && (
        <ActiveFilter onFilterPress={nothing} onClearFilterPress={() => setHasFilter(false)}>
          Negotiation, Quotation sent, Waiting for a signature
        </ActiveFilter>
      )}
      <Banner text="Scheduling, editing and tracking time isn’t possible on done tasks. Reopen this task to edit it." />
      <Banner
        icon={false}
        text="If you change the customer, the linked project and phase will be unlinked."
        onClose={nothing}
      />
      <View style={styles.space}>
        <ErrorMessages error={refused} />
      </View>
      <View style={styles.space}>
        <ErrorMessages error={new TypeError('lost connection')} />
      </View>
      <HighlightedText text="Paint the great hall" textToHighlight="GREAT " style={styles.space} />
      <View style={styles.screen}>
        <EmptyViewContacts onButtonPress={nothing} />
        <FloatingActionButton icon={icons.add} accessibilityLabel="Add contact" onPress={nothing} />
      </View>
      <View style={styles.screen}>
        <EmptyViewMeetings
          title={null}
          image={emptystates.workordersEmpty}
          subTitle="No work orders to show."
          onButtonPress={nothing}
        />
      </View>
      <View style={styles.screen}>
        <EmptyViewInvoices />
      </View>
      <View style={styles.screen}>
        <ErrorLoadingView onButtonPress={nothing} />
      </View>
      <View style={styles.screen}>
        <RequestFailed onRetry={nothing} />
      </View>
      <View style={styles.screen}>
        <EmptyMessage>
          <EmptyMessage.Icon source={emptystates.emptySearch} />
          <EmptyMessage.Message>You currently don’t have any linked files</EmptyMessage.Message>
        </EmptyMessage>
      </View>
      <View style={styles.screen}>
        <Message picture={illustrations.puzzle} title="Work hours missing" text="Add them before finalising.">
          <MessageButton text="Add work hours" onPress={nothing} />
        </Message>
      </View>
      <View style={styles.screen}>
        <LoadingView isLoading />
      </View>
    </>
  )
}

/**
 * `screen` has a height because a view that stretches to its parent would otherwise have nothing
 * to stretch to inside scrolling content.
 */
const styles = StyleSheet.create({
  space: { marginVertical: 8, marginHorizontal: 8 },
  screen: { height: 300, marginTop: 8 },
})

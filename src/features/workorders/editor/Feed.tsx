/*
 * Chooses what the work order screen shows: a loading screen while a draft is being prepared, the
 * editor once there is a current work order, and otherwise a bare background. The way back is
 * built once at the top and handed down, so the title bar, the sheet and the loading screen all
 * leave by the same path. The editor measures its content area and passes the height to the cards,
 * whose sheet lies over the header fields. It also holds whether the add screen is open, which
 * both the bottom bar and the finalize check can bring about.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useSelector } from 'react-redux'
import { definitionListOf } from '@/extensions/customFields/selectors'
import { selectCurrentWorkOrderId, selectIsEditingSection } from '@/features/workorders/draft/selectors'
import { Add } from '@/features/workorders/editor/Add'
import { BottomButtons } from '@/features/workorders/editor/BottomButtons'
import { LoadingScreen } from '@/features/workorders/editor/LoadingScreen'
import { Cards } from '@/features/workorders/editor/Cards'
import { useFinalizeCheck } from '@/features/workorders/finalize/useFinalize'
import { HeaderCards } from '@/features/workorders/header/HeaderCards'
import { HeaderFields } from '@/features/workorders/header/HeaderFields'
import { useWayOut } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { useSendQuantities } from '@/features/workorders/products/quantities'
import { translate } from '@/localisation/translate'
import { selectIsPreparingDraft } from '@/records/workOrders/selectors'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { useIsKeyboardUp } from '@/ui/kit/useIsKeyboardUp'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

/**
 * Taken once for the module, so that `ListMissing` gets the same value at every render.
 */
const definitions = definitionListOf('work_orders')

/** The editor of the open draft. It has no "Save": every change goes to the service by itself. */
export function Feed() {
  const isPreparing = useSelector(selectIsPreparingDraft)
  const workOrderId = useSelector(selectCurrentWorkOrderId)
  const wayOut = useWayOut()
  const afterQuantities = useSendQuantities()
  // Hands the way out over instead of calling it, so `useSendQuantities` decides when it runs.
  const leave = () => afterQuantities(wayOut)

  // Asked before the id, so a draft in preparation shows the loading screen even if a work order
  // is already current. The hooks stay above this return, because React needs the same ones at
  // every render.
  if (isPreparing) return <Preparing onBack={leave} />
  // Without a draft it is sliding away.
  return workOrderId ? <Editor onBack={leave} /> : <View style={styles.screen} />
}

/**
 * A component of its own, so that the back handler is registered only while the loading screen is
 * up; a hook could not be called behind the condition in `Feed`.
 */
function Preparing({ onBack }: { onBack: () => void }) {
  useBackInFront(onBack)
  return <LoadingScreen />
}

function Editor({ onBack }: { onBack: () => void }) {
  const isEditing = useSelector(selectIsEditingSection)
  const isTabletMode = useTabletMode()
  const isKeyboardUp = useIsKeyboardUp()
  const [isAddScreenVisible, setIsAddScreenVisible] = useState(false)
  // Stays 0 until the first layout. Later reports of 0 are ignored, so the sheet keeps the last
  // real height while another screen covers this one.
  const [parentHeight, setParentHeight] = useState(0)
  const openAddScreen = () => setIsAddScreenVisible(true)
  // The check gets the same opener as the add button, so it can show the add screen by itself.
  const { isWaiting, handleFinalizeWorkOrder } = useFinalizeCheck(openAddScreen)
  useScreenStatusBar(Tints.tealDarkest, 'light')

  return (
    <View style={styles.screen}>
      <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
        <TitleBar
          left={<Header.BackButton color={Tints.tealLight} onPress={onBack} />}
          title={translate('work_orders.menu_title')}
        />
        {/* Without them the cards of custom fields are missing. Above the sheet, which would cover it. */}
        <ListMissing list={definitions} />
        <View
          // A browser reports no size for a screen that lies below another.
          onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setParentHeight(layout.height)}
          style={[styles.content, isTabletMode && centred]}
        >
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.aboveSheet}>
            <HeaderCards />
            <HeaderFields />
          </ScrollView>
          <Cards parentHeight={parentHeight} onBack={onBack} />
        </View>
        <BottomButtons isFinalizing={isWaiting} onAdd={openAddScreen} onFinalize={handleFinalizeWorkOrder} />
      </SafeAreaView>
      {!isKeyboardUp && (
        <SafeAreaView edges={['bottom']} style={{ backgroundColor: isEditing ? Tints.neutralLight : Tints.white }} />
      )}
      <Add isOpen={isAddScreenVisible} onCloseAddItem={() => setIsAddScreenVisible(false)} />
    </View>
  )
}

/**
 * `screen` also fills the view that slides away without a draft, which keeps the dark background
 * to the end. The padding in `aboveSheet` lets the last header fields scroll clear of the sheet.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.tealDarkest },
  content: { flex: 1 },
  aboveSheet: { paddingBottom: 140 },
})

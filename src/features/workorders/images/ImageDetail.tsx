/*
 * Shows one picture of the draft in full, with a strip below for switching to another and a button
 * to remove the one in view. The route supplies the first picture; from then on the choice is
 * local state, while the strip follows the draft. After a removal a neighbour takes over, and the
 * screen closes when none is left.
 */
import { useState } from 'react'
import { Image, ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { selectImages } from '@/features/workorders/draft/selectors'
import { actionCreators } from '@/features/workorders/images/actions'
import { pictureName } from '@/features/workorders/images/pictures'
import { translate } from '@/localisation/translate'
import { useCloseOnce } from '@/pickers/generic/useCloseOnce'
import { noteViewChange } from '@/platform/doublePress'
import { Header } from '@/ui/header/Header'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** One picture of the draft, large, above a strip of all of them. */
export function ImageDetail({ image }: ScreenProps<typeof ROUTES.MODALS_WORK_ORDERS_IMAGE_DETAIL>) {
  const dispatch = useDispatch()
  const close = useCloseOnce()
  const images = useSelector(selectImages)
  const [current, setCurrent] = useState(image)
  const { width, height } = useWindowDimensions()
  // Based on the shorter side of the window, so turning the device doesn't resize the thumbnails.
  // A window of 392 by 800 gives (392 - 72) / 5 = 64.
  const side = (Math.min(width, height) - 72) / 5
  useScreenStatusBar(Tints.trueBlack, 'light')

  function remove() {
    // Takes the picture before the current one, or the one after it when the first is removed:
    // place 2 leads to 1, and place 0 to |-1| = 1. With a single picture place 1 is empty, so
    // there is no next one. The list still includes the picture to be removed.
    const next = images[Math.abs(images.findIndex(({ id }) => id === current.id) - 1)]
    // Holds the id from this render, so it still removes the old picture when it runs after
    // `setCurrent`.
    const send = () => dispatch(actionCreators.removeImages([current.id]))
    // For the last picture the removal is passed to `close`, as there is nothing left to show
    // here.
    if (!next) return close({ before: send })
    // The remove button stays under the finger while the picture above it changes, so the change
    // is noted before the next picture appears.
    noteViewChange()
    setCurrent(next)
    send()
  }

  // The large image draws from `current` and the strip from the draft. They are matched by id,
  // since the picture from the route needn't be the same object as the one in the list.
  return (
    <SafeAreaView style={styles.screen}>
      <Header style={styles.black}>
        <Header.Row style={styles.black}>
          <Header.Left>
            <Header.TextButton secondary title={translate('navigator.button.cancel')} onPress={close} />
          </Header.Left>
          <Header.Right>
            <Header.TextButton
              title={translate('work_orders.carousel.remove')}
              onPress={remove}
              style={styles.remove}
            />
          </Header.Right>
        </Header.Row>
      </Header>
      <Image source={{ uri: current.uri }} resizeMode="contain" style={styles.picture} />
      <ScrollView horizontal style={styles.strip} contentContainerStyle={styles.thumbnails}>
        {images.map((other, place) => (
          <TouchableOpacity
            key={other.id}
            accessibilityRole="radio"
            accessibilityLabel={pictureName(place, images.length)}
            aria-checked={other.id === current.id}
            onPress={() => setCurrent(other)}
          >
            <Image
              source={{ uri: other.uri }}
              resizeMethod="resize"
              style={{ width: side, height: side, borderRadius: 4 }}
            />
            {other.id === current.id && <View style={styles.frame} />}
          </TouchableOpacity>
        ))}
      </ScrollView>
    </SafeAreaView>
  )
}

/**
 * The strip mustn't grow, or it would share the free height with the large picture. The frame lies
 * on top of a thumbnail, so selecting one doesn't change its size.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.trueBlack },
  black: { backgroundColor: Tints.trueBlack },
  remove: { color: Tints.ruby },
  picture: { flex: 1 },
  strip: { flexGrow: 0 },
  thumbnails: { gap: Metrics.gridSize, padding: 2 * Metrics.gridSize },
  frame: { ...StyleSheet.absoluteFill, borderWidth: 4, borderRadius: 4, borderColor: Tints.aquaDark },
})

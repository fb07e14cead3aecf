/*
 * Shows the draft's pictures as a grid of three to a row, with two modes. Normally a press opens a
 * picture in the detail screen; in edit mode an add tile slides in and presses on a corner mark
 * pictures for removal. The marks are local state and reach the draft only when the card's removal
 * is confirmed through `onRemove`. Whether a tile receives `onToggle` tells it which mode applies.
 */
import { memo, useCallback, useState } from 'react'
import { Animated, Image, StyleSheet, TouchableOpacity, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { EditableCard } from '@/features/workorders/cards/ListCard'
import { sectionIsBeingEditedSelectorFactory, selectImages } from '@/features/workorders/draft/selectors'
import type { DraftPicture } from '@/features/workorders/draft/types'
import { startAdding } from '@/features/workorders/editor/Add'
import { actionCreators } from '@/features/workorders/images/actions'
import { pictureName } from '@/features/workorders/images/pictures'
import { translate } from '@/localisation/translate'
import { PressArea } from '@/ui/controls/PressArea'
import { useTween } from '@/ui/motion/tween'
import { Meta } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** A little less than a third, so that rounding never pushes the third tile onto the next row. */
const TILE_WIDTH = '33.3%'

export function ImagesOverviewCard() {
  const dispatch = useDispatch()
  const images = useSelector(selectImages)
  const isEditing = useSelector(sectionIsBeingEditedSelectorFactory('images'))
  // Ids instead of pictures, in the order in which they were marked.
  const [marked, setMarked] = useState<readonly string[]>([])
  // Leaving edit mode drops the marks, so they don't return the next time. Setting state while
  // rendering makes React render this component again at once, before the tiles show old marks;
  // the check on the length keeps that from looping.
  if (!isEditing && marked.length > 0) setMarked([])
  // Stays the same function across renders, so marking one picture doesn't render all the memoised
  // tiles again. It needs no dependencies because it works from the latest list: with a and b
  // marked, toggling a leaves b, and toggling c adds it at the end.
  const toggle = useCallback(
    (id: string) => setMarked((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
    [],
  )

  // Without marks `onRemove` is undefined, so the card gets no removal to offer.
  return (
    <EditableCard
      section="images"
      title={translate('work_orders.image', { count: images.length })}
      onRemove={marked.length > 0 ? () => dispatch(actionCreators.removeImages(marked)) : undefined}
    >
      <View style={styles.grid}>
        <AddTile isShown={isEditing} />
        {images.map((image, place) => (
          <ImageContainer
            key={image.id}
            image={image}
            name={pictureName(place, images.length)}
            isMarked={marked.includes(image.id)}
            onToggle={isEditing ? toggle : undefined}
          />
        ))}
      </View>
    </EditableCard>
  )
}

/**
 * Stays mounted outside edit mode too, with no width, so that the change can be animated both
 * ways. The button itself exists only while shown: on leaving edit mode it disappears at once and
 * the empty space closes behind it.
 */
function AddTile({ isShown }: { isShown: boolean }) {
  // The tween runs between 0 and 1 and is mapped to a percentage: halfway the tile is 16.65% wide,
  // and the pictures after it move along.
  const width = useTween(isShown ? 1 : 0, 250).interpolate({ inputRange: [0, 1], outputRange: ['0%', TILE_WIDTH] })
  return (
    <Animated.View style={[styles.clip, { width }]}>
      {isShown && (
        <PressArea onPress={() => startAdding('images')} style={[styles.face, styles.add]}>
          <Image source={icons.addSmall} style={styles.addIcon} />
          <Meta numberOfLines={2} style={styles.addText}>
            {translate('work_orders.add_photo')}
          </Meta>
        </PressArea>
      )}
    </Animated.View>
  )
}

/**
 * `name` is read out by screen readers and depends on the place and the number of pictures, so it
 * can change while the picture doesn't.
 */
interface ImageContainerProps {
  image: DraftPicture
  name: string
  isMarked: boolean
  /** In edit mode. */
  onToggle?: (id: string) => void
}

/**
 * In edit mode only the corner reacts, as a checkbox, and the picture no longer opens. Otherwise
 * an invisible press area covers the whole tile.
 */
const ImageContainer = memo(function ImageContainer({ image, name, isMarked, onToggle }: ImageContainerProps) {
  // Passes the picture itself, which the detail screen shows first.
  const open = () => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_IMAGE_DETAIL, params: { image } })
  return (
    <View style={styles.tile}>
      <Image source={{ uri: image.uri }} resizeMethod="resize" style={[styles.face, isMarked && styles.marked]} />
      {onToggle ? (
        <TouchableOpacity
          accessibilityRole="checkbox"
          accessibilityLabel={`${translate('work_orders.remove')}: ${name}`}
          aria-checked={isMarked}
          onPress={() => onToggle(image.id)}
          style={styles.corner}
        >
          <View style={styles.badge}>
            <Image
              source={isMarked ? icons.addBadgedFilled : icons.minusBadgedFilled}
              style={[styles.badgeIcon, { tintColor: isMarked ? Tints.mint : Tints.ruby }]}
            />
          </View>
        </TouchableOpacity>
      ) : (
        <PressArea accessibilityLabel={name} onPress={open} style={StyleSheet.absoluteFill} />
      )}
    </View>
  )
})

/**
 * Tiles touch each other; the inset of 4 in `face` makes the gaps, 8 between two neighbours.
 * `clip` hides what sticks out of the add tile while it is still narrow. The corner is much larger
 * than its badge, so that it is easy to hit.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12, paddingBottom: 12 },
  clip: { overflow: 'hidden' },
  // Stretched in a row that wraps, a box with an aspect ratio has no height on a phone.
  tile: { width: TILE_WIDTH, aspectRatio: 1, alignSelf: 'flex-start' },
  face: { position: 'absolute', inset: 4, borderRadius: 4, backgroundColor: Tints.neutral },
  marked: { opacity: 0.24 },
  add: { alignItems: 'center', justifyContent: 'center', gap: Metrics.gridSize },
  addIcon: { width: 14, height: 14, tintColor: Tints.tealDarkest },
  addText: { ...FontStyles.bold, textAlign: 'center', color: Tints.tealDarkest },
  corner: { position: 'absolute', top: 0, right: 0, width: 56, height: 56, alignItems: 'flex-end', padding: 8 },
  badge: { borderRadius: 12, backgroundColor: Tints.white },
  badgeIcon: { width: Metrics.iconSize.large, height: Metrics.iconSize.large },
})

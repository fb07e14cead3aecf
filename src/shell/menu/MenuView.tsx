/*
 * Draws the menu as a scrolling list: a failure line if there is an error, the areas that the user
 * may open, and a last row with the user's name and the logout button. It holds no data of its
 * own; what it shows comes in as props and the presses go out through callbacks. The add button
 * floats over the list and is drawn by the collapsing container, which also supplies the scroll
 * props.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { icons } from '@/common/assets/images'
import type { CurrentUser } from '@/core/users/types'
import { translate } from '@/localisation/translate'
import { AddItemButton } from '@/shell/AddItemButton'
import { MENU_ITEMS, type MenuItem } from '@/shell/menu/menuItems'
import { Divider } from '@/ui/bars/Divider'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { TitleBar } from '@/ui/header/TitleBar'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { TableCell } from '@/ui/rows/TableCell'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Body } from '@/ui/text/typography'
import { BaseStyles } from '@/ui/tokens/baseStyles'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'

interface MenuViewProps {
  /**
   * An area is listed when its permission is found in here, so an empty list leaves the section
   * without rows.
   */
  permissions: readonly string[]
  /**
   * Partial, because the menu is drawn before the user's record has arrived, and also when it
   * couldn't be had.
   */
  profile: Partial<CurrentUser>
  /** Why the user's record couldn't be had. */
  error: unknown
  onRetry: () => void
  /**
   * Receives the whole entry, since the caller needs both its route and its event.
   */
  onItemPress: (item: MenuItem) => void
  onAddPress: () => void
  onLogOutPress: () => void
}

export function MenuView(props: MenuViewProps) {
  const { permissions, profile, error, onRetry, onItemPress, onAddPress, onLogOutPress } = props
  const isTabletMode = useTabletMode()
  // The list is centred with a margin above it only when tablet mode and the maximum width come
  // together; with one of them alone it keeps the plain layout.
  const { hasReachedMaxWidth } = useDimensionInfo()
  // The bottom edge is left out of the safe area, so the list runs down to the end of the screen.
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
      <TitleBar title={translate('tabs.more')} />
      <View style={styles.body}>
        <Collapsable
          thresholdType="overview"
          renderFAB={(style) => <AddItemButton onPress={onAddPress} style={style} />}
        >
          {(scrollProps) => (
            <ScrollView
              {...scrollProps}
              contentContainerStyle={[
                styles.content,
                isTabletMode && hasReachedMaxWidth && [centred, styles.wideContent],
              ]}
            >
              {error ? <LoadFailedLine error={error} onRetry={onRetry} /> : null}
              <SectionComponent>
                <SectionComponent.Content>
                  {MENU_ITEMS.filter(({ permission }) => permissions.includes(permission)).map((item) => (
                    <MenuRow key={item.title} item={item} onPress={onItemPress} />
                  ))}
                </SectionComponent.Content>
              </SectionComponent>
              <Profile profile={profile} onLogOutPress={onLogOutPress} />
            </ScrollView>
          )}
        </Collapsable>
      </View>
    </SafeAreaView>
  )
}

/**
 * The entry itself serves as the cell's id, and onPress takes an entry. The divider is left out by
 * comparing identity with the last of MENU_ITEMS. That works because filter passes on the same
 * objects; a copied entry would never match.
 */
const MenuRow = ({ item, onPress }: { item: MenuItem; onPress: (item: MenuItem) => void }) => (
  <>
    <TableCell id={item} onPress={onPress}>
      <TableCell.Icon icon={icons[item.icon]} color={iconColor} />
      <TableCell.TitleGroup>
        <TableCell.Title>
          <Body>{translate(item.title)}</Body>
        </TableCell.Title>
      </TableCell.TitleGroup>
    </TableCell>
    {item !== MENU_ITEMS.at(-1) && <Divider />}
  </>
)

/**
 * Any field may still be undefined here. The names are trimmed and empty ones dropped before
 * joining, so " Ann " and null give "Ann", without a blank at the end, and two missing names give
 * an empty text.
 */
function Profile({ profile, onLogOutPress }: Pick<MenuViewProps, 'profile' | 'onLogOutPress'>) {
  const { id, avatar_url, first_name, last_name } = profile
  return (
    <TableCell>
      <TableCell.NamedAvatar id={id} url={avatar_url} firstName={first_name} lastName={last_name} />
      <TableCell.TitleGroup>
        <TableCell.Title>
          <Body>{joinNames(first_name, last_name)}</Body>
        </TableCell.Title>
      </TableCell.TitleGroup>
      <SecondaryButtonDark text={translate('authentification.logout')} onPress={onLogOutPress} style={styles.logOut} />
    </TableCell>
  )
}

/** Names may be missing, or made of blanks. */
const joinNames = (...names: (string | null | undefined)[]) =>
  names
    .map((name) => name?.trim())
    .filter(Boolean)
    .join(' ')

/**
 * Worked out once for all rows. MenuRow stands above this line but reads it only while drawing,
 * when the module has long been loaded.
 */
const iconColor = colorString(Tints.tealDarkest, { alpha: 0.86 })

/**
 * The dark colour of the screen shows behind the status bar and the title, while the light body
 * covers what lies below. The button's margin keeps it off the right end of the row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.tealDarkest },
  body: { flex: 1, backgroundColor: Tints.neutralLight },
  // The last row ends above the floating button.
  content: { paddingBottom: 10 * Metrics.gridSize },
  wideContent: { marginTop: 4 * Metrics.gridSize, ...BaseStyles.borderRadiusStyle },
  logOut: { marginRight: Metrics.gridSize },
})

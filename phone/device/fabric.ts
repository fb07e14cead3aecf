/*
 * Lets React build and change a tree of nodes, and shows it when a finished set is committed to
 * the screen. A Node is one version of props and children, while its View stays the same through
 * all clones and carries the tag and the handle that events need. React calls uiManager, and refs
 * use dom; both share the measuring methods. In the other direction, fire passes events from the
 * phone to the handler that React registered, and until then they go nowhere.
 */
import type { Phone } from './phone'
import { merge } from './screen'
import { lineOf, type Node, type Props, View } from './views'

type Numbers = (...numbers: number[]) => void
type EventHandler = (handle: unknown, type: string, event: object) => void

const PRIORITY = { default: 1, discrete: 2, continuous: 3, idle: 4 }
/** The DOM's flags for where another node stands. */
const POSITION = { same: 0, apart: 1, before: 2, after: 4, around: 8 + 2, inside: 16 + 4 }

/**
 * Gives a new version of a node around the same view. The list of children is copied, since
 * appendChild pushes onto it and would otherwise change the version already on the screen.
 */
function clone({ view, props }: Node, children: Node[], changes?: Props): Node {
  // React has the last word on what it sets itself.
  if (view.directProps) for (const key in changes) delete view.directProps[key]
  return { view, props: changes ? merge(props, changes) : props, children: [...children] }
}

/** The native half of React Native's renderer: what React calls, and the way back for events. */
export function createFabric(phone: Phone) {
  const { screen } = phone
  const viewsByTag = new Map<number, View>()
  let handleEvent: EventHandler | undefined
  let priority = PRIORITY.default

  function rectangleOf({ view }: Node) {
    const { x, y, width, height } = screen.boxOf(view)
    return [x, y, width, height]
  }

  const measuring = {
    measure({ view }: Node, answer: Numbers) {
      const { x, y, width, height } = screen.boxOf(view)
      // The first pair is the place in the view's own box, the last pair the place that the screen
      // works out.
      answer(view.box.x, view.box.y, width, height, x, y)
    },
    measureInWindow: (node: Node, answer: Numbers) => answer(...rectangleOf(node)),
    measureLayout(node: Node, other: Node, _fail: unknown, answer: Numbers) {
      const [own, base] = [screen.placeOf(node.view), screen.placeOf(other.view)]
      // The difference of two places: a view at 30, 120 measured against one at 10, 100 gives 20,
      // 20.
      answer(own.x - base.x, own.y - base.y, own.width, own.height)
    },
    setNativeProps({ view }: Node, props: Props) {
      // Kept apart from the node's props and added to earlier direct ones, until a clone sets the
      // same key. The commit has no nodes, as React has built no new tree.
      view.directProps = { ...view.directProps, ...props }
      screen.commit()
    },
    compareDocumentPosition({ view }: Partial<Node>, { view: other }: Partial<Node>) {
      if (!view || !other || !screen.isMounted(view) || !screen.isMounted(other)) return POSITION.apart
      if (view === other) return POSITION.same
      // Both lines run from the root down, and fork is the first depth at which they differ. With
      // root, A, B against root, A, C it is 2, and the order of B and C among A's children
      // decides. If the own line ends without a difference, the other view lies inside; if the
      // other line ends first, it lies around. Two mounted views share the root, so fork - 1 is a
      // valid index.
      const [own, theirs] = [lineOf(view).reverse(), lineOf(other).reverse()]
      const fork = own.findIndex((step, depth) => step !== theirs[depth])
      if (fork < 0) return POSITION.inside
      if (fork === theirs.length) return POSITION.around
      const siblings = own[fork - 1]!.children
      return siblings.indexOf(own[fork]!) < siblings.indexOf(theirs[fork]!) ? POSITION.after : POSITION.before
    },
  }

  // Missing scroll numbers count as 0, and a command not named here does nothing.
  function obey(view: View, command: string, [x = 0, y = 0]: number[]) {
    if (command === 'focus') phone.keyboard.focus(view)
    if (command === 'blur') phone.keyboard.blur(view)
    if (command === 'scrollTo') phone.touch.scrollTo(view, { x, y })
    if (command === 'scrollToEnd') phone.touch.scrollTo(view, { x: Infinity, y: Infinity })
  }

  const uiManager = {
    ...measuring,
    createNode(tag: number, name: string, _rootTag: number, props: Props, handle: unknown): Node {
      const view = new View(name, tag, handle)
      viewsByTag.set(tag, view)
      return { view, props: merge({}, props), children: [] }
    },
    cloneNodeWithNewChildren: (node: Node) => clone(node, []),
    cloneNodeWithNewProps: (node: Node, changes: Props) => clone(node, node.children, changes),
    cloneNodeWithNewChildrenAndProps: (node: Node, changes: Props) => clone(node, [], changes),
    appendChild: (parent: Node, child: Node) => parent.children.push(child),
    createChildSet: (): Node[] => [],
    appendChildToSet: (set: Node[], child: Node) => set.push(child),
    // What React creates, clones and appends stays unseen until this call.
    completeRoot: (_rootTag: number, nodes: Node[]) => screen.commit(nodes),
    registerEventHandler: (handler: EventHandler) => (handleEvent = handler),
    unstable_DefaultEventPriority: PRIORITY.default,
    unstable_DiscreteEventPriority: PRIORITY.discrete,
    unstable_ContinuousEventPriority: PRIORITY.continuous,
    unstable_IdleEventPriority: PRIORITY.idle,
    unstable_getCurrentEventPriority: () => priority,
    setIsJSResponder: ({ view }: Node, isResponder: boolean) =>
      (phone.touch.responder = isResponder ? view : undefined),
    findShadowNodeByTag_DEPRECATED: (tag: number) => viewsByTag.get(tag)?.node,
    // The command runs later, and the view may be gone by then, so the check for mounting belongs
    // inside the delayed function.
    dispatchCommand: ({ view }: Node, command: string, args: number[]) =>
      phone.later(() => screen.isMounted(view) && obey(view, command, args)),
  }

  /** Behind the methods of a ref. */
  const dom = {
    ...measuring,
    linkRootNode: () => screen.root.node,
    // Something without a view counts as connected, while a view must be mounted.
    isConnected: ({ view }: Partial<Node>) => !view || screen.isMounted(view),
    getParentNode: ({ view }: Partial<Node>) => (view && screen.isMounted(view) ? view.parent?.handle : undefined),
    getChildNodes: ({ view }: Node) => view.children.map(({ handle }) => handle),
    getBoundingClientRect: rectangleOf,
    getTagName: ({ view }: Node) => `RN:${view.name}`,
  }

  /** React draws at once for a discrete event, such as a tap or a key. */
  function fire(view: View, type: string, event: object = {}, kind: keyof typeof PRIORITY = 'default') {
    // Set before the handler runs, because React asks for it through
    // unstable_getCurrentEventPriority meanwhile, and put back so that later updates count as
    // default. A `target` within the event itself wins over the view's tag.
    priority = PRIORITY[kind]
    phone.enter(() => handleEvent?.(view.handle, type, { target: view.tag, ...event }))
    priority = PRIORITY.default
  }

  return { uiManager, dom, fire }
}

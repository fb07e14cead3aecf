import {
  type Config,
  Direction,
  Errata,
  type MeasureFunction,
  MeasureMode,
  type Node as YogaNode,
  type Yoga,
} from 'yoga-layout/load'
import { readPdf } from './files'
import type { Phone } from './phone'
import { applyStyle, type Bars } from './style'
import { lineHeightOf, measureText } from './text'
import { type Box, isInput, isPdf, isText, lineOf, type Node, type Props, translationOf, View } from './views'

/** Views that have a size of their own on a phone. */
const OWN_SIZES = [
  { name: /Switch/, width: 48, height: 28 },
  { name: /ProgressBar/, width: 36, height: 36 },
  { name: /^RNDateTimePicker$/, width: 320, height: 216 },
]

function measureFunctionOf(view: View): MeasureFunction | undefined {
  if (isText(view) || isInput(view))
    return (width, mode) => measureText(view, mode === MeasureMode.Undefined ? Infinity : width)
  const size = OWN_SIZES.find(({ name }) => name.test(view.name))
  return size && (() => size)
}

/** React sends changed props only, and null for one that has gone. */
export function merge(props: Props, changes: Props = {}) {
  const merged = { ...props, ...changes }
  for (const key in changes) if (changes[key] == null) delete merged[key]
  return merged
}

/** What the screen remembers of a view from one layout to the next. */
interface Mounted {
  yoga: YogaNode
  isMeasured: boolean
  /** The last layout that has met it. */
  layout: number
  /** What its style was made of. */
  styledWith?: [props: Props, directProps: Props | undefined, bars: Bars]
  /** Of a safe-area provider: the parts of it that lie under the phone's bars. */
  bars?: Bars
  /** The last event of each type, so that none is sent twice. */
  told: Record<string, string>
}

/** The native views: keeps the tree that React commits, and lays it out with Yoga. */
export class Screen {
  readonly root = new View('Root', 1)
  private readonly config: Config
  private readonly unstyled: YogaNode
  private readonly mounted = new WeakMap<View, Mounted>()
  private committed: Node[] = []
  private layouts = 0
  private isLaidOut = true

  constructor(
    private readonly phone: Phone,
    private readonly engine: Yoga,
  ) {
    this.config = engine.Config.create()
    // As React Native does: without it Yoga lays out some trees otherwise than a phone.
    this.config.setErrata(Errata.All)
    this.config.setPointScaleFactor(3)
    this.unstyled = engine.Node.create(this.config)
    this.root.box = { x: 0, y: 0, width: phone.model.width, height: phone.model.height }
  }

  commit(nodes = this.committed) {
    this.committed = nodes
    if (this.isLaidOut) this.phone.later(() => this.layOut())
    this.isLaidOut = false
    this.phone.noteChange()
  }

  layOut() {
    if (this.isLaidOut) return
    this.isLaidOut = true
    this.layouts++
    const { root } = this
    this.mountChildren(root, this.committed, this.phone.model.bars)
    this.stateOf(root).yoga.calculateLayout(root.box.width, root.box.height, Direction.LTR)
    this.readBoxes(root)
    this.phone.keyboard.dropLostFocus()
  }

  isMounted(view: View) {
    this.layOut()
    return view === this.root || this.mounted.get(view)?.layout === this.layouts
  }

  /** Where the layout puts a view on the screen. */
  placeOf(view: View): Box {
    this.layOut()
    const place = { ...view.box }
    for (const { box } of lineOf(view.parent)) {
      place.x += box.x
      place.y += box.y
    }
    return place
  }

  /** Where one sees it: scrolling and translation count. */
  boxOf(view: View): Box {
    const box = this.placeOf(view)
    for (const step of lineOf(view)) {
      const { x, y } = translationOf(step)
      box.x += x - (step.parent?.scroll.x ?? 0)
      box.y += y - (step.parent?.scroll.y ?? 0)
    }
    return box
  }

  private stateOf(view: View) {
    let state = this.mounted.get(view)
    if (!state) {
      const measure = measureFunctionOf(view)
      view.yoga = this.engine.Node.create(this.config)
      if (measure) view.yoga.setMeasureFunc(measure)
      state = { yoga: view.yoga, isMeasured: Boolean(measure), layout: 0, told: {} }
      this.mounted.set(view, state)
    }
    return state
  }

  /** Brings the views and their Yoga nodes in line with what React has committed. */
  private mountChildren(parent: View, nodes: Node[], bars: Bars) {
    if (nodes.length !== parent.children.length || nodes.some(({ view }, place) => view !== parent.children[place])) {
      const { yoga } = this.stateOf(parent)
      for (const view of parent.children) yoga.removeChild(this.stateOf(view).yoga)
      parent.children = nodes.map(({ view }) => view)
      parent.children.forEach((view, place) => yoga.insertChild(this.stateOf(view).yoga, place))
    }
    for (const node of nodes) {
      const { view } = node
      const state = this.stateOf(view)
      const style: Mounted['styledWith'] = [node.props, view.directProps, bars]
      if (style.some((part, place) => part !== state.styledWith?.[place])) {
        state.styledWith = style
        view.props = merge(node.props, view.directProps)
        state.yoga.copyStyle(this.unstyled)
        applyStyle(state.yoga, view, bars)
      }
      if (state.isMeasured && view.node !== node) state.yoga.markDirty()
      state.layout = this.layouts
      view.node = node
      view.parent = parent
      if (view.name === 'RCTRawText') this.phone.faults.add(`a bare text outside of <Text>: "${node.props.text}"`)
      if (!state.isMeasured) this.mountChildren(view, node.children, state.bars ?? bars)
    }
  }

  private readBoxes(parent: View) {
    for (const view of parent.children) {
      const state = this.stateOf(view)
      if (state.yoga.hasNewLayout()) {
        const { left, top, width, height } = state.yoga.getComputedLayout()
        view.box = { x: left, y: top, width: width || 0, height: height || 0 }
        state.yoga.markLayoutSeen()
      }
      if (view.props.display === 'none') continue
      this.report(view, state)
      this.readBoxes(view)
    }
  }

  /** What a native view tells the app once it has its place: after the commit, never inside it. */
  private report(view: View, state: Mounted) {
    const { phone } = this
    const { name, props, box } = view
    const once = (type: string, about: unknown, task: () => void) => {
      const told = JSON.stringify(about)
      if (state.told[type] !== told) phone.later(task)
      state.told[type] = told
    }
    const tell = (type: string, event: object) => once(type, event, () => phone.fabric.fire(view, type, event))

    if (props.onLayout) tell('topLayout', { layout: box })
    if (props.onTextLayout && isText(view)) {
      const lines = measureText(view, box.width).lines.map((text) => ({ text, height: lineHeightOf(props) }))
      tell('topTextLayout', { lines })
    }
    if (name === 'RNCSafeAreaProvider') {
      const frame = this.placeOf(view)
      const top = Math.max(0, phone.model.bars.top - frame.y)
      const bottom = Math.max(0, frame.y + frame.height - (phone.model.height - phone.model.bars.bottom))
      tell('topInsetsChange', { insets: { top, bottom, left: 0, right: 0 }, frame })
      once('bars', [top, bottom], () => {
        state.bars = { top, bottom }
        this.commit()
      })
    }
    if (name.includes('ExpoCamera')) tell('topCameraReady', {})
    if (isPdf(view))
      once('load', [props.path], () => {
        const message = readPdf(String(props.path)) === undefined ? 'error|no PDF' : 'loadComplete|1|595|842|[]'
        phone.fabric.fire(view, 'topChange', { message })
      })
    if (isInput(view)) once('mount', true, () => props.autoFocus && phone.keyboard.focus(view))
  }
}

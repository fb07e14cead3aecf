import type { Browser, Page } from '@playwright/test'

interface TraceEvent {
  name: string
  pid: number
  tid: number
  /** Microseconds that the thread has worked. */
  tdur?: number
  args?: { name?: string }
}

/**
 * Milliseconds of work in each task of the page's main thread: scripts, layout and painting. What a task waits for the
 * machine's other programs is left out.
 */
export async function timeTasks(browser: Browser, page: Page, work: () => Promise<void>) {
  await browser.startTracing(page, { categories: ['toplevel'] })
  await work()
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] }
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`
  const mainThreads = new Set(traceEvents.filter(({ args }) => args?.name === 'CrRendererMain').map(threadOf))
  const tasks = traceEvents.filter((event) => event.name.endsWith('::RunTask') && mainThreads.has(threadOf(event)))
  if (tasks.length === 0) throw new Error('The trace holds no task of the page')
  return tasks.map(({ tdur = 0 }) => tdur / 1000)
}

export const longest = (times: readonly number[]) => times.reduce((most, time) => Math.max(most, time), 0)
export const sum = (times: readonly number[]) => times.reduce((all, time) => all + time, 0)

/** What the page holds when all garbage is gone. Its elements count also when they have left the document. */
export async function measureMemory(page: Page) {
  const tools = await page.context().newCDPSession(page)
  for (let round = 0; round < 3; round += 1) await tools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await tools.send('Runtime.getHeapUsage')
  const { nodes, jsEventListeners } = await tools.send('Memory.getDOMCounters')
  await tools.detach()
  return { kilobytes: usedSize / 1024, nodes, listeners: jsEventListeners }
}

/** As much of React's own tree as is needed to see what it has drawn. */
interface Fiber {
  type: unknown
  flags: number
  memoizedProps: unknown
  child: Fiber | null
  sibling: Fiber | null
  alternate: Fiber | null
}

interface Drawings {
  components: number
  /** The text fields that were among it. */
  inputs: Set<unknown>
}

declare global {
  var drawings: Drawings | undefined
}

/** Before the page is opened: listens to React as its developer tools do, which a release build allows too. */
export const prepareCountingDrawings = (page: Page) =>
  page.addInitScript(() => {
    const WAS_DRAWN = 1
    function count(fiber: Fiber & { stateNode?: unknown }, drawings: Drawings) {
      const before = fiber.alternate
      if (fiber.flags & WAS_DRAWN) drawings.components += 1
      const isInput = fiber.type === 'input' || fiber.type === 'textarea'
      if (isInput && fiber.memoizedProps !== before?.memoizedProps) drawings.inputs.add(fiber.stateNode)
      if (fiber.child !== before?.child)
        for (let child = fiber.child; child; child = child.sibling) count(child, drawings)
    }
    const onCommitFiberRoot = (_id: number, root: { current: Fiber }) =>
      globalThis.drawings && count(root.current, globalThis.drawings)
    Object.assign(globalThis, {
      __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
    })
  })

/** How often a component was drawn during this work, and how many different text fields were. */
export async function countDrawings(page: Page, work: () => Promise<void>) {
  await page.evaluate(() => void (globalThis.drawings = { components: 0, inputs: new Set() }))
  await work()
  return page.evaluate(() => {
    const { components, inputs } = globalThis.drawings!
    globalThis.drawings = undefined
    return { components, inputs: inputs.size }
  })
}

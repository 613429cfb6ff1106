// Measures how soon each screen shows its records after a reload, compared with the menu: npm run bench
import { chromium } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { setRecord } from '../local/documents/records.ts'
import { startLocal } from '../local/server.ts'
import { sampleChannelWrites } from '../local/testChannels.ts'
import { addConversations } from '../local/testConversations.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { HOUR_MS } from '../shared/durations.ts'
import { signIn } from '../tests/brindlemark.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'
import { startSlowProxy } from './startSlowProxy.ts'

const LATENCY_MS = 400
/**
 * An odd number, so that the sorted ratios have one in the middle: index 2 of 5.
 */
const RELOADS = 5
const POSTS = 100
const CONVERSATIONS = 200

/** The records of each screen. */
const SCREENS = {
  dashboard: '.bm-dash-list > li',
  calendar: '.bm-chip',
  queue: '.bm-post',
  inbox: '.bm-conversation',
  contacts: '.bm-contact-item',
}

process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
// The posts are an hour apart, starting now, so they cover about four days.
server.records.commit([
  ...sampleChannelWrites('workspaces/w1', 'Salong Saga', 'sv', Date.now()),
  setRecord('workspaces/w1/brand/profile', { description: 'En frisörsalong i Umeå' }),
  ...Array.from({ length: POSTS }, (_, n) =>
    setRecord(`workspaces/w1/posts/p${n}`, {
      baseText: `Inlägg nummer ${n}, med lite text om veckans lediga tider.`,
      status: 'scheduled',
      scheduledAt: new Date(Date.now() + n * HOUR_MS),
      targets: { facebook1: { platform: 'facebook' } },
    }),
  ),
])
addConversations(server, 'w1', { conversations: CONVERSATIONS })

const proxy = await startSlowProxy(LATENCY_MS, () => 1)
const browser = await chromium.launch({ executablePath: findChromium() })
const context = await browser.newContext({
  viewport: { width: 1440, height: 900 },
  locale: 'en-GB',
  proxy: { server: proxy.url },
})
const page = await context.newPage()
await signIn(page, saga, `${server.origin}/login`)
// `ready` resolves once a service worker is active. Without this wait, the first reloads could run
// before it is and differ from the later ones.
await page.evaluate(() => navigator.serviceWorker.ready)

/**
 * Resolves to the age of the document, in milliseconds, at the first frame in which the first
 * match is visible. In the page, `performance.now` counts from the start of the navigation, so the
 * delay of passing the value back to this process isn't included.
 */
const readAge = async (selector: string): Promise<number> => {
  const found = await page.waitForFunction(
    (wanted) => {
      const [element] = document.querySelectorAll(wanted)
      // A missing element gives undefined and a hidden or fully transparent one gives false, and
      // both let the polling go on. The first truthy value is the time itself.
      return element?.checkVisibility({ opacityProperty: true }) && performance.now()
    },
    selector,
    { polling: 'raf' },
  )
  return Number(await found.jsonValue())
}

console.log(`A reload with ${LATENCY_MS} ms of latency:`)
for (const [name, records] of Object.entries(SCREENS)) {
  await page.goto(`${server.origin}/w/w1/${name}`)
  await page.locator(records).first().waitFor()
  // Gives the screen time to finish loading before the first reload, which should resemble that of
  // a person who has used it.
  await page.waitForTimeout(3000)
  const ratios: number[] = []
  let menu = 0
  for (let round = 0; round < RELOADS; round++) {
    // Continues as soon as the new document replaces the old one. Waiting for the load event, as
    // by default, could start the checks after the records had appeared and report too high an
    // age.
    await page.reload({ waitUntil: 'commit' })
    // Both waits run side by side. One after the other, the second could begin late and miss the
    // moment its element appeared.
    const [menuAge, recordsAge] = await Promise.all([readAge('.bm-sidebar a'), readAge(records)])
    // Keeps the last round alone, so the printed menu time belongs to that round, while the ratio
    // is the median of them all.
    menu = Math.round(menuAge)
    // A ratio cancels out part of the noise between rounds: a menu after 500 ms and records after
    // 600 ms give 1.2.
    ratios.push(recordsAge / menuAge)
    await page.waitForTimeout(2000)
  }
  const median = ratios.sort((a, b) => a - b)[Math.floor(RELOADS / 2)] ?? 0
  console.log(`${name}: the records appear after ${median.toFixed(2)} times the ${menu} ms of the menu`)
}

await browser.close()
proxy.stop()
await server.stop()

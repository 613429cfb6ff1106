/*
 * Plays both sides of an auto-reply in tests. The customer's side calls the local backend
 * directly, so comments, purchases and opened links need no browser, and each event is followed by
 * a run of the steps that are due. The owner's side drives a Playwright page through the editor,
 * one section after another, until the reply is saved. A ready flow can also be written straight
 * into the server's records, which skips the editor.
 */
import { expect, type Locator, type Page } from '@playwright/test'
import { receiveComment } from '../local/backend/flows/comments/receiveComment.ts'
import { receivePurchase } from '../local/backend/flows/receivePurchase.ts'
import { TestCustomer } from '../local/backend/flows/testCustomer.ts'
import { simulateTimeFor } from '../local/platforms/simulateTimeFor.ts'
import type { LocalServer } from '../local/server.ts'
import { callOperation } from '../local/testServer.ts'
import { type Person, press } from './brindlemark.ts'
import { openScreen } from './posting.ts'

export class InstagramCustomer extends TestCustomer {
  constructor(server: LocalServer, name: string) {
    super(server, 'w1', name, 'instagram1')
  }

  comments(text: string, postId = 'sample1-instagram1'): void {
    // The wait of zero minutes matters: steps that are due at once run in it, so their messages
    // are in the thread when this returns.
    receiveComment(this.services, this.writer, { postId, text })
    this.waitsMinutes(0)
  }

  books(): void {
    receivePurchase(this.services, 'workspaces/w1', this.id, 'booking')
    this.waitsMinutes(0)
  }

  /** Moves the time forward for this customer only, and runs the auto-reply steps that are due by then. */
  override waitsMinutes(minutes: number): void {
    simulateTimeFor(this.services, this.path, minutes * 60_000)
  }

  async opensLink(): Promise<string | null> {
    // A message gives its button's address, or else the first address in its text. One with
    // neither gives an empty list, which flatMap drops, so the last entry is the newest link.
    const urls = this.thread.flatMap(
      ({ linkButton, text = '' }) => linkButton?.url ?? /https?:\/\/\S+/.exec(text)?.[0] ?? [],
    )
    // The redirect is not followed, because its location header is the result.
    const response = await fetch(urls.at(-1) ?? '', { redirect: 'manual' })
    return response.headers.get('location')
  }
}

const PRICES = 'https://example.com/prices'

export const PRICE_LIST = {
  name: 'Price list',
  trigger: { type: 'comment_keyword', keywords: ['PRICE'] },
  publicReplies: ['Look in your messages!'],
  steps: [
    { type: 'message', text: 'Would you like our price list?', buttons: [{ title: 'Yes, please' }] },
    { type: 'message', text: 'Here it is: {link}', link: { url: PRICES } },
  ],
}

export async function answerWithPrices(server: LocalServer, owner: Person): Promise<void> {
  const path = 'workspaces/w1/flows/price'
  server.records.set(path, { ...PRICE_LIST, createdAt: new Date() })
  const link = { flowId: 'price', url: PRICES }
  // The link is created for the stored flow, and the code that comes back is put into the second
  // step. The question goes back unchanged, because the list of steps is written as a whole.
  const { result } = await callOperation(server, 'createLink', { wsId: 'w1', ...link }, owner)
  const [question, answer] = PRICE_LIST.steps
  const steps = [question, { ...answer, link: { ...link, ...(result as { code: string }) } }]
  server.records.merge(path, { steps })
}

type SectionAction = (page: Page) => Promise<unknown>

export const fillField =
  (label: string, text: string): SectionAction =>
  (page) =>
    page.getByLabel(label, { exact: true }).fill(text)

export const selectRadio =
  (label: string): SectionAction =>
  (page) =>
    page.getByRole('radio', { name: label, exact: true }).check()

/**
 * What to do in each section of the auto-reply editor, by the section's title and in the editor's order. Null leaves
 * the section as it is.
 */
export type Sections = Record<string, SectionAction | null>

export async function createAutoReply(page: Page, card: string, sections: Sections): Promise<void> {
  await openScreen(page, 'Auto-replies')
  await page.getByRole('main').getByRole('link', { name: 'New auto-reply' }).click()
  await page.getByRole('button', { name: card, exact: true }).click()
  const names = Object.keys(sections)
  // Waiting for the heading keeps an action from running in the section before. With three
  // sections, Next is pressed twice and then the reply is saved; with none, nothing is saved.
  // Object keys that look like whole numbers would come first, whatever order they were written
  // in.
  for (const [name, action] of Object.entries(sections)) {
    await expect(page.getByRole('heading', { name, exact: true, level: 2 })).toBeVisible()
    await action?.(page)
    if (name === names.at(-1)) await save(page)
    else await page.getByRole('button', { name: 'Next', exact: true }).click()
  }
}

export async function save(page: Page): Promise<void> {
  await press(page, 'Save auto-reply')
  await expect(page).toHaveURL(/flows$/)
}

export async function addStep(page: Page, type: string): Promise<Locator> {
  await page.getByRole('button', { name: 'Add step' }).click()
  await page.getByRole('button', { name: type, exact: true }).click()
  // The locator is evaluated at each use. Once another step of the same type is added, it points
  // to that one. The type becomes part of a pattern, so special characters in it would not be
  // taken literally.
  return page.getByRole('group', { name: new RegExp(`^Step \\d+: ${type}$`) }).last()
}

/** A time zone in which the clock shows the given hour now. */
export function findTimeZone(hour: number): string {
  // Gives -12 to 11, and adding 36 keeps the remainder positive. For hour 9 at 14 UTC: 9 - 14 + 36
  // = 31, 31 % 24 = 7, 7 - 12 = -5, so the zone is Etc/GMT+5.
  const ahead = ((hour - new Date().getUTCHours() + 36) % 24) - 12
  // The names count westwards: Etc/GMT-2 is two hours ahead of UTC.
  return `Etc/GMT${ahead > 0 ? '-' : '+'}${Math.abs(ahead)}`
}

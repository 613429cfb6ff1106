import { expect, type Locator, type Page } from '@playwright/test'
import { receiveComment } from '../local/backend/flows/comments/receiveComment.ts'
import { receivePurchase } from '../local/backend/flows/receivePurchase.ts'
import { Customer } from '../local/backend/flows/testCustomer.ts'
import { letTimePass } from '../local/platforms/timePasses.ts'
import type { LocalServer } from '../local/server.ts'
import { callOperation } from '../local/testServer.ts'
import type { Person } from './brindlemark.ts'
import { open } from './posting.ts'

/**
 * Somebody who has the first Instagram account of workspace `w1` on their phone, as at /local/messages. Time passes
 * for them alone: browsers that are signed in stay so.
 */
export class PhoneOwner extends Customer {
  constructor(server: LocalServer, name: string) {
    super(server, 'w1', name, 'instagram1')
  }

  /** Under the account's newest sample post, unless another is named. */
  comments(text: string, postId = 'sample1-instagram1'): void {
    receiveComment(this.services, this.writer, { postId, text })
    this.waits(0)
  }

  books(): void {
    receivePurchase(this.services, 'workspaces/w1', this.id, 'booking')
    this.waits(0)
  }

  override waits(minutes: number): void {
    letTimePass(this.services, this.path, minutes * 60_000)
  }

  /** Opens the newest link that they have got, and says where it leads. */
  async opensLink(): Promise<string | null> {
    const addresses = this.thread.flatMap(
      ({ linkButton, text = '' }) => linkButton?.url ?? /https?:\/\/\S+/.exec(text)?.[0] ?? [],
    )
    const response = await fetch(addresses.at(-1) ?? '', { redirect: 'manual' })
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

/** Workspace `w1` answers comments with its price list, and notes who opens the link. */
export async function answerWithPrices(server: LocalServer, owner: Person): Promise<void> {
  const path = 'workspaces/w1/flows/price'
  server.records.set(path, { ...PRICE_LIST, createdAt: new Date() })
  const link = { flowId: 'price', url: PRICES }
  const { result } = await callOperation(server, 'createLink', { wsId: 'w1', ...link }, owner)
  const [question, answer] = PRICE_LIST.steps
  const steps = [question, { ...answer, link: { ...link, ...(result as { code: string }) } }]
  server.records.merge(path, { steps })
}

/** What somebody does in a section of the editor. */
type Deed = (page: Page) => Promise<unknown>

export const writes =
  (label: string, text: string): Deed =>
  (page) =>
    page.getByLabel(label, { exact: true }).fill(text)

export const ticks =
  (label: string): Deed =>
  (page) =>
    page.getByRole('radio', { name: label, exact: true }).check()

/** The sections in their order, by their titles. */
export type Sections = Record<string, Deed | null>

/** Makes an auto-reply from a template, by its card. */
export async function build(page: Page, card: string, sections: Sections): Promise<void> {
  await open(page, 'Auto-replies')
  await page.getByRole('main').getByRole('link', { name: 'New auto-reply' }).click()
  await page.getByRole('button', { name: card, exact: true }).click()
  const names = Object.keys(sections)
  for (const [name, deed] of Object.entries(sections)) {
    await expect(page.getByRole('heading', { name, exact: true, level: 2 })).toBeVisible()
    await deed?.(page)
    if (name === names.at(-1)) await save(page)
    else await page.getByRole('button', { name: 'Next', exact: true }).click()
  }
}

export async function save(page: Page): Promise<void> {
  // Slowly: a press is not meant for a button that has said "Next" a moment ago.
  await page.getByRole('button', { name: 'Save auto-reply' }).click({ delay: 500 })
  await expect(page).toHaveURL(/flows$/)
}

/** Adds an advanced step, and gives its card. */
export async function addStep(page: Page, type: string): Promise<Locator> {
  await page.getByRole('button', { name: 'Add step' }).click()
  await page.getByRole('button', { name: type, exact: true }).click()
  return page.getByRole('group', { name: new RegExp(`^Step \\d+: ${type}$`) }).last()
}

/** A time zone in which that hour has begun. */
export function zoneWhereItIs(hour: number): string {
  const ahead = ((hour - new Date().getUTCHours() + 36) % 24) - 12
  // These names count westwards.
  return `Etc/GMT${ahead > 0 ? '-' : '+'}${Math.abs(ahead)}`
}

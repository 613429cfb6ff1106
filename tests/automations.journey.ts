/*
 * Checks a comment-triggered reply from the customer's phone and from the owner's inbox. The first
 * test does everything in the browser, on the local message pages. The second lets a simulated
 * customer comment, tap and open the link through the backend, and uses the browser only to see
 * what the inbox shows. Both put the flow straight into the server's records, so the editor plays
 * no part.
 */
import { callOperation } from '../local/testServer.ts'
import { PhoneOwner } from './automations.ts'
import { expect, test } from './brindlemark.ts'
import { enterWithChannels } from './posting.ts'

const FLOW = {
  name: 'Price list',
  trigger: { type: 'comment_keyword', keywords: ['PRICE'] },
  publicReplies: ['Look in your messages!'],
  steps: [
    { type: 'message', text: 'Would you like our price list?', buttons: [{ title: 'Yes, please' }] },
    { type: 'message', text: 'Here it is: {link}', link: { url: 'https://example.com/prices' } },
  ],
}

test('a customer comments on their phone, and keeps what they are writing while the answer comes', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server)
  server.records.set('workspaces/w1/flows/price', { ...FLOW, createdAt: new Date() })
  await page.setViewportSize({ width: 390, height: 640 })
  await page.goto('/local/messages')
  await page.getByRole('link', { name: 'Instagram: Saga (sample)' }).click()
  await page.getByRole('button', { name: 'Anna Lindqvist' }).click()
  const comment = page.getByRole('textbox', { name: 'Comment' })
  // The keyword is stored without the question mark, so the match has to tolerate punctuation
  // around it.
  await comment.first().fill('PRICE?')
  await comment.first().press('Enter')
  // This text is typed but not sent before the answer is awaited. The page then changes several
  // times around it, and the last check shows that the draft has survived.
  await comment.nth(1).fill('So lovely')
  await expect(page.getByText('Look in your messages!')).toBeVisible()
  await page.getByRole('link', { name: 'Would you like our price list?' }).click()
  await page.getByRole('button', { name: 'Yes, please' }).click()
  await expect(page.getByRole('link', { name: 'https://example.com/prices' })).toBeVisible()
  await expect(comment.nth(1)).toHaveValue('So lovely')
})

test('the inbox shows what an automation has said, and which link its person has opened', async ({
  page,
  server,
}) => {
  const saga = await enterWithChannels(page, server)
  const [question, answer] = FLOW.steps
  server.records.set('workspaces/w1/flows/price', { ...FLOW, createdAt: new Date() })
  const link = { flowId: 'price', url: 'https://example.com/prices' }
  // The flow must be stored first, as the link is made for its id. Merging the returned code into
  // the second step ties the message's link to the one the server knows.
  const { result } = await callOperation(server, 'createLink', { wsId: 'w1', ...link }, saga)
  const steps = [question, { ...answer, link: { ...link, ...(result as { code: string }) } }]
  server.records.merge('workspaces/w1/flows/price', { steps })

  const anna = new PhoneOwner(server, 'Anna')
  // Lower case here and upper case in the flow: the keyword has to match in either. The tap must
  // follow, because the message with the link comes only after the button.
  anna.comments('price')
  anna.taps('Yes, please')
  // The address is that of the redirect, and it carries a tracking parameter that the flow's own
  // address lacks.
  expect(await anna.opensLink()).toContain('https://example.com/prices?utm_source=brindlemark')
  await page.goto('/w/w1/inbox')
  await expect(page.getByRole('region', { name: 'Anna' })).toContainText('Here it is')
  await page.getByRole('button', { name: 'Contact', exact: true }).click()
  await expect(page.getByRole('link', { name: 'example.com/prices' })).toBeVisible()
})

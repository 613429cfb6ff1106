/*
 * Opens a draft campaign as a viewer in a real browser and checks what its preview shows. Both
 * tests begin with the same seeded records, then change or remove some on the local server while
 * the page stays open. Expectations that retry give the page time to follow such a change without
 * a reload.
 */
import type { Locator, Page } from '@playwright/test'
import sharp from 'sharp'
import type { LocalServer } from '../local/server.ts'
import { addPerson, addWorkspace, expect, press, signIn, test } from './brindlemark.ts'

async function openDraft(page: Page, server: LocalServer): Promise<void> {
  const viewer = addPerson(server, 'vera@salong.se')
  addWorkspace(server, 'w1', { owner: addPerson(server, 'saga@salong.se'), viewer })
  server.records.set('workspaces/w1/conversations/eva', {
    platform: 'email',
    email: 'eva@gast.se',
    fields: { first_name: 'Eva' },
    updatedAt: new Date(),
  })
  // The two runs join to "Book at our site", and the plain text view has to add the address of the
  // second in brackets.
  const runs = [{ t: 'Book at ' }, { t: 'our site', href: 'https://salong.se' }]
  server.records.set('workspaces/w1/campaigns/c1', {
    name: 'February',
    status: 'draft',
    updatedAt: new Date(),
    content: {
      subject: 'A cut, {{first_name|friend}}?',
      blocks: [
        { type: 'text', bg: '#ff0000', paras: [{ runs }] },
        { type: 'image', src: `${server.origin}/logo.svg`, alt: 'A cut' },
      ],
    },
  })
  server.records.set('workspaces/w1/brand/profile', { website: 'salong.se' })
  await signIn(page, viewer)
  await page.goto('/w/w1/mail')
  await page.getByRole('link', { name: 'February', exact: true }).click()
}

/**
 * The e-mail has a red background, whose pixels prove that the frame was painted. Its text would be found even in an
 * unpainted frame.
 */
async function measureRedness(frame: Locator): Promise<number> {
  const { channels } = await sharp(await frame.screenshot()).stats()
  // White or grey has equal red and green, so it gives 0, while pure #ff0000 gives 255 - 0. A
  // frame that is only partly red lands in between, hence the low limit of 5 in the test.
  return (channels[0]?.mean ?? 0) - (channels[1]?.mean ?? 0)
}

test('a viewer sees an e-mail as its readers will', async ({ page, server }) => {
  await openDraft(page, server)
  const preview = page.getByRole('dialog', { name: 'Preview' })
  const mail = page.frameLocator('iframe')
  await expect(preview).toContainText('A cut, friend?')
  await expect(mail.getByText('salong.se', { exact: true })).toBeVisible()
  // Each poll takes a new screenshot, so a frame that paints late still passes.
  await expect.poll(() => measureRedness(page.locator('iframe'))).toBeGreaterThan(5)
  // The image is found by its alt text even while its source is held back; ticking the box fills
  // in the source.
  await expect(mail.getByAltText('A cut')).toHaveAttribute('src', '')
  await preview.getByLabel('Show images').check()
  await expect(mail.getByAltText('A cut')).toHaveAttribute('src', /logo/)
  // If this click tried to open the link, the browser would log an error, which fails the test.
  await mail.getByText('our site').click({ force: true })

  await preview.getByLabel('Preview as').selectOption('Eva (eva@gast.se)')
  await expect(preview).toContainText('A cut, Eva?')
  // Eva is still the chosen reader here. Without her record the name falls back to the part after
  // the bar in {{first_name|friend}}.
  server.records.remove('workspaces/w1/conversations/eva')
  await expect(preview).toContainText('A cut, friend?')

  await press(preview, 'Plain text')
  await expect(preview).toContainText('Book at our site (https://salong.se)')
  await page.keyboard.press('Escape')
  await expect(page).toHaveURL('/w/w1/mail')
})

test('a deleted e-mail shows a message and a link back', async ({ page, server }) => {
  await openDraft(page, server)
  // Waiting for the dialog makes sure that the record disappears under an open preview, not before
  // the first load.
  await expect(page.getByRole('dialog', { name: 'Preview' })).toBeVisible()
  server.records.remove('workspaces/w1/campaigns/c1')
  await expect(page.getByText('This email could not be found.')).toBeVisible()
  await page.getByRole('link', { name: 'Back to campaigns' }).click()
  await expect(page).toHaveURL('/w/w1/mail')
})

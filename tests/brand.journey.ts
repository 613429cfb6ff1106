/*
 * Tests the two brand tabs of the settings, the look and the voice, against the one profile record
 * that both write to. Each test signs in as the owner, works in the form and then compares the
 * record with what the page shows. Clicking Save does not wait for the write, so a test either
 * waits for the confirmation or polls the record.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { TRUETYPE_FONT } from '../local/testFont.ts'
import { addPerson, addWorkspace, expect, press, signIn, signInElsewhere, test } from './brindlemark.ts'

/**
 * Reads the record anew at each call, so a result taken before a save does not change with it.
 */
const profileIn = ({ records }: LocalServer) => records.get('workspaces/w1/brand/profile')

async function openBrand(page: Page, server: LocalServer, tab: 'look' | 'brand') {
  // Both people and the workspace have to exist before the sign-in. Only the owner signs in here;
  // the editor is returned for a test that needs a second member.
  const [saga, eva] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'eva@salong.se')]
  addWorkspace(server, 'w1', { owner: saga, editor: eva })
  await signIn(page, saga)
  await page.goto(`/w/w1/settings/${tab}`)
  return eva
}

test("the brand's look is read from the website, edited, and visible to every member", async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  const eva = await openBrand(page, server, 'look')
  await page.getByLabel('Website address').fill('salongsaga.example')
  await press(page, 'Read my website')
  await expect(page.getByRole('heading', { name: 'This is what we found' })).toBeVisible()
  await page.getByLabel('Accent', { exact: true }).first().fill('#7a1f5c')
  await press(page, 'Looks right')
  await expect(page.getByText('Saved. Your posts, designs and emails now use this look.')).toBeVisible()
  const { kit, website } = profileIn(server) as { kit: Record<string, unknown>; website: string }
  // The accent is stored twice, in the kit itself and in its palette, and an edit has to change
  // both.
  expect(kit).toMatchObject({ accent: '#7a1f5c', palette: { accent: '#7a1f5c' } })
  // The kit holds only the id of the logo. The picture itself must be a finished item in the media
  // library.
  expect(server.records.get(`workspaces/w1/media/${kit.logoMediaId}`)).toMatchObject({ status: 'ready' })
  expect(website).toContain('salongsaga.example')

  await page.getByLabel('Buttons').selectOption('Square corners')
  await press(page, 'Add colour')
  await press(page, 'Save')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  const evasPage = await signInElsewhere(browser, eva, baseURL ?? '')
  await evasPage.goto('/w/w1/settings/look')
  // Reloading drops the state of the form, so the values below come from what was saved. The
  // second member's page has never held the edits at all.
  await page.reload()
  for (const one of [page, evasPage]) {
    await expect(one.getByLabel('Buttons')).toHaveValue('square')
    await expect(one.getByLabel('Accent', { exact: true })).toHaveValue('#7a1f5c')
  }

  // Taken before the second save, to compare with the kit after it.
  const saved = profileIn(server)?.kit
  await press(page, 'Save')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  expect(profileIn(server)?.kit, 'a save without a change keeps the kit').toEqual(saved)
})

test("the business's own font is uploaded, used and deleted", async ({ page, server }) => {
  await openBrand(page, server, 'look')
  const font = page.getByRole('combobox', { name: 'Font', exact: true })
  // Listening starts before the click, or the event could be missed. The promise is awaited only
  // afterwards, because nothing opens the chooser until the button is pressed.
  const choosing = page.waitForEvent('filechooser')
  await press(page, 'Upload font')
  await (await choosing).setFiles({ name: 'saga.ttf', mimeType: 'font/ttf', buffer: TRUETYPE_FONT })
  await expect(font.locator('option:checked')).toHaveText('Hanken Grotesk')
  await press(page, 'Save')
  const [stored] = server.records.list('workspaces/w1/fonts')
  // The kit refers to the font by the id of its record, not by the name shown in the list.
  await expect.poll(() => profileIn(server)).toMatchObject({ kit: { font: stored?.id } })

  await press(page, 'Delete font: Hanken Grotesk')
  await press(page.getByRole('alertdialog'), 'Delete')
  // Deleting moves the field to the fallback, and the next save writes that in place of the
  // deleted font's id. The stored file has to go as well, which the last line checks.
  await expect(font).toHaveValue('sans-serif')
  await expect(font.getByRole('option', { name: 'Hanken Grotesk' })).toHaveCount(0)
  await press(page, 'Save')
  await expect.poll(() => profileIn(server)).toMatchObject({ kit: { font: 'sans-serif' } })
  expect(server.files.list('workspaces/w1/fonts/')).toEqual([])
})

test('the brand voice starts from a template in the chosen language', async ({ page, server }) => {
  await openBrand(page, server, 'brand')
  // Written while the page is already open, so the template text must follow the record without a
  // reload.
  server.records.set('workspaces/w1/brand/profile', { industry: 'gym', cta: 'Ring oss' })
  const description = page.getByLabel('What you do')
  await expect(description).toHaveValue(/^Salong Saga is a gym/)
  await page.getByLabel(/^The language of posts/).selectOption('Swedish')
  await expect(description).toHaveValue(/^Salong Saga är ett gym/)
  // The template's text lives only in the form until then, even after the language has been
  // changed.
  expect(profileIn(server), 'nothing is written before somebody saves it').not.toHaveProperty('description')
  await description.fill('Salong Saga är ett gym i Umeå.')
  await press(page, 'Save')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  await page.reload()
  await expect(description).toHaveValue('Salong Saga är ett gym i Umeå.')
  // Choosing the language by hand marks it as confirmed, and editing the text means that it no
  // longer counts as a template. The call to action and the industry were not touched and must
  // survive the save.
  expect(profileIn(server)).toMatchObject({
    language: 'sv',
    languageSource: 'confirmed',
    cta: 'Ring oss',
    industry: 'gym',
    templateSeeded: false,
  })
})

test('the AI drafts the brand voice from the website', async ({ page, server }) => {
  await openBrand(page, server, 'brand')
  await press(page, 'Fill from my website')
  await expect(page.getByRole('alert')).toHaveText('Enter the web address first.')
  await page.getByLabel('Website', { exact: true }).fill('norrbogym.example')
  await press(page, 'Fill from my website')
  // The pattern demands a count that does not start with zero, so a draft made without reading a
  // single page fails.
  await expect(page.getByText(/^Your draft is ready\. Web pages read: [1-9]/)).toBeVisible()
  await expect(page.getByLabel('What you do')).not.toHaveValue('')
  await press(page, 'Save')
  await expect.poll(() => profileIn(server)).toMatchObject({ website: 'norrbogym.example' })
})

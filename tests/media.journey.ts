import sharp from 'sharp'
import type { Media } from '../shared/media/media.ts'
import { enterWorkspace, expect, test } from './brindlemark.ts'

test('files are uploaded, described and deleted', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.getByRole('complementary').getByRole('link', { name: 'Media' }).click()
  await expect(page.getByText('No media yet')).toBeVisible()

  const picture = sharp({ create: { width: 3000, height: 1500, channels: 3, background: '#1f6f8b' } })
  await page.locator('input[type=file]').setInputFiles([
    { name: 'lista.txt', mimeType: 'text/plain', buffer: Buffer.from('Ett, två') },
    // Taken with the phone upright.
    {
      name: 'salong.jpg',
      mimeType: 'image/jpeg',
      buffer: await picture.withMetadata({ orientation: 6 }).jpeg().toBuffer(),
    },
    { name: 'trasig.heic', mimeType: 'image/heic', buffer: Buffer.from('nothing to see') },
  ])
  await expect(page.getByRole('alert')).toHaveText('Only images and videos are supported.')
  const stored = (name: string) =>
    server.records.list<Media>('workspaces/w1/media').find(({ originalName }) => originalName === name)
  await expect.poll(() => stored('salong.jpg')).toMatchObject({ status: 'ready', width: 1024, height: 2048 })
  await expect
    .poll(() => stored('trasig.heic'))
    .toMatchObject({ status: 'failed', contentType: 'image/heic' })

  await page.getByRole('button', { name: 'salong.jpg' }).click()
  await page.getByLabel('Name').fill('Salongen')
  await page.getByLabel('Name').press('Enter')
  await page.getByLabel('Alt text').fill('Salongen från gatan')
  await page.getByLabel('Alt text').blur()
  await expect
    .poll(() => stored('salong.jpg'))
    .toMatchObject({ name: 'Salongen', altText: 'Salongen från gatan' })

  const id = stored('salong.jpg')?.id
  await page.getByRole('button', { name: 'Delete' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await expect(page.getByRole('button', { name: 'Salongen' })).toBeHidden()
  expect(server.files.list(`workspaces/w1/media/${id}`)).toEqual([])
})

/*
 * Tests of the card in the composer that answers comments on a post with a direct message. The
 * first test creates a reply there, through refused input, a failing server and a change of
 * screen; the second selects an existing one and follows it past publication and deletion. Both
 * compare the screen with the post's `automation` on the server.
 */
import type { Flow } from '../shared/flows/flow.ts'
import { newTarget } from '../shared/posts/post.ts'
import { expect, test } from './brindlemark.ts'
import { enterWithChannels, openScreen, posts, postText, toggleChannels } from './posting.ts'

const flows = ({ records }: Parameters<typeof posts>[0]) => records.list<Flow>('workspaces/w1/flows')

test.describe("a post's auto-reply", () => {
  test('is created next to the post, and linked to it even if its author has left', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(/status of 503/)
    await enterWithChannels(page, server)
    server.records.set('workspaces/w1/brand/profile', { industry: 'salon', language: 'sv' })
    await openScreen(page, 'New post')
    const card = page.getByRole('region', { name: 'Auto-reply to comments' })
    const create = card.getByRole('button', { name: 'Create auto-reply' })
    const link = card.getByLabel('Link', { exact: true })
    const word = card.getByLabel('Word in the comment')
    await toggleChannels(page, 'X Saga (sample)')
    await expect(card).toBeHidden()
    await toggleChannels(page, 'Instagram Saga (sample)')
    await create.click()
    await expect(word).toHaveValue('BOKA')
    await link.fill('salong')
    await create.click()
    await expect(card.getByRole('alert')).toContainText('https:// or http://')
    await link.fill('salong.se')
    await word.focus()

    await expect(page).toHaveURL(/compose\/\w+$/)
    await expect(link).toHaveValue('https://salong.se')

    server.faults.add({ name: 'createLink', refuse: { status: 'UNAVAILABLE', message: 'Out of codes.' } })
    await create.click()
    await expect(card.getByRole('alert')).toBeVisible()
    // A link that cannot be created must leave no auto-reply behind.
    await expect.poll(() => flows(server)).toEqual([])

    // The delay of 1.5 seconds keeps the call running while the test moves to the media screen.
    // The reply must still be linked to the post, and the late answer must not pull the user back
    // to the composer.
    server.faults.add({ name: 'createLink', delayMs: 1500 })
    await create.click()
    await openScreen(page, 'Media')
    await expect.poll(() => posts(server)[0]?.automation?.name).toBe('BOKA')
    expect(flows(server)).toMatchObject([
      { enabled: true, trigger: { postIds: 'bound' }, steps: [{}, { link: { code: expect.any(String) } }] },
    ])
    await expect(page).toHaveURL(/media$/)
  })

  test('can be selected, and is still shown after the post was published', async ({ page, server }) => {
    await enterWithChannels(page, server)
    const flow = { name: 'Priser', trigger: { type: 'comment_keyword' }, createdAt: new Date() }
    server.records.set('workspaces/w1/flows/f1', flow)
    // Of these two flows the list offers only the first, so a flow without `enabled` counts as
    // switched on.
    server.records.set('workspaces/w1/flows/f2', { ...flow, name: 'Av', enabled: false })
    const targets = { facebook1: newTarget({ platform: 'facebook' }) }
    server.records.set('workspaces/w1/posts/p1', { baseText: 'Hej', status: 'draft', targets })
    await page.goto('/w/w1/compose/p1')
    const choice = page.getByLabel('Send a direct message when someone comments')
    await expect(choice.getByRole('option')).toHaveText(['None', 'Priser'])
    await choice.selectOption('Priser')
    await expect.poll(() => posts(server)[0]?.automation).toEqual({ flowId: 'f1', name: 'Priser' })

    server.records.merge('workspaces/w1/posts/p1', { status: 'published' })
    await expect(postText(page)).toBeDisabled()
    await expect(choice).toBeHidden()
    await expect(page.getByText('"Priser" answers the comments on this post.')).toBeVisible()
    // The post holds its own copy of the name, so the message can still say 'Priser' once the flow
    // is gone.
    server.records.remove('workspaces/w1/flows/f1')
    await expect(page.getByText('Priser: This auto-reply does not exist any more')).toBeVisible()
  })
})

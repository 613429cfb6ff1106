/*
 * Tests how a channel's format follows from its media, when the id of an unfinished upload may be
 * reused, and which platforms are open. The `toBe` checks compare identity: if nothing has to
 * change, the same `targets` object must come back.
 */
import { describe, expect, test } from 'vitest'
import { platformPublic, platformTesting } from '../channels/channelSpecs.ts'
import { applyFormatFromMedia, dropStaleContainers, formatFromMedia, type TargetContent } from './targets.ts'

const image = { kind: 'image' }
const video = { kind: 'video' }

test.each([
  ['pinterest', [image, image], 'carousel'],
  ['pinterest', [image, null, video], 'video'],
  ['x', [image, image], 'post'],
  ['instagram', [image, image], null],
  ['whatsapp', [image], null],
] as const)('on %s the media %j make the format %s', (platform, media, format) => {
  expect(formatFromMedia(platform, media)).toBe(format)
})

test('formats follow the media once all of them are known', () => {
  const targets = { pin: { platform: 'pinterest', format: 'post' } satisfies TargetContent }
  // `b` isn't known yet, so the format stays `post`. Once both are known images, two of them make
  // a `carousel`.
  expect(applyFormatFromMedia(targets, ['a', 'b'], { a: image })).toBe(targets)
  expect(applyFormatFromMedia(targets, ['a', 'b'], { a: image, b: image }).pin?.format).toBe('carousel')
})

describe('unfinished uploads', () => {
  const upload = (platform: string, more = {}) => ({ platform, containerId: 'c1', text: 'Hej', ...more })
  const stored = { baseText: '', targets: { a: upload('threads'), b: upload('x'), c: upload('youtube') } }

  test('are kept if the content for their platform has not changed', () => {
    // The base text differs, but each target has its own text, `Hej`, so nothing changes for the
    // platforms.
    const same = { baseText: 'Only the base', targets: { ...stored.targets } }
    expect(dropStaleContainers(same, stored)).toBe(same.targets)
  })

  test.each([
    ['a', 'threads', null],
    ['b', 'x', 'c1'],
    ['c', 'youtube', 'c1'],
  ] as const)('after a text change, the upload id of target %s (%s) is %s', (id, platform, containerId) => {
    // The text goes from `Hej` to `Hej igen`, which costs only the `threads` target its upload id.
    const post = { targets: { [id]: upload(platform, { text: 'Hej igen' }) } }
    expect(dropStaleContainers(post, stored)[id]?.containerId).toBe(containerId)
  })

  test('are dropped if the post is not stored', () => {
    // Without a stored post there is nothing to compare with, so even the `x` upload, which
    // survives a text change, is dropped.
    expect(dropStaleContainers(stored, null).b?.containerId).toBeNull()
  })
})

test('a platform is open, for testers, or closed', () => {
  expect([platformPublic('facebook'), platformPublic('youtube'), platformPublic('pages')]).toEqual([
    true,
    false,
    false,
  ])
  // `youtube` is the case for testers: not public, but in testing.
  expect([platformTesting('youtube'), platformTesting('x')]).toEqual([true, false])
})

/*
 * Follows one avatar through a failed picture, a new size and a new URL.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { ChannelAvatar } from './ChannelAvatar.tsx'

afterEach(cleanup)

/**
 * The logo has the same role and name as the picture but no `src`, so null means that the logo is
 * shown.
 */
const picture = () => screen.getByRole('img', { name: 'Instagram' }).getAttribute('src')

test('a picture that does not load is replaced by the logo, until there is a new URL', () => {
  const { rerender } = render(<ChannelAvatar url="/old.jpg" platform="instagram" />)
  expect(picture()).toBe('/old.jpg')
  fireEvent.error(screen.getByRole('img'))
  expect(picture()).toBeNull()
  rerender(<ChannelAvatar url="/old.jpg" platform="instagram" size={40} />)
  expect(picture()).toBeNull()
  rerender(<ChannelAvatar url="/new.jpg" platform="instagram" />)
  expect(picture()).toBe('/new.jpg')
})

import type { WheelEvent } from 'react'

/** For number fields. Otherwise, the mouse wheel changes the number instead of scrolling the page. */
export const leaveOnWheel = ({ currentTarget }: WheelEvent<HTMLInputElement>): void => currentTarget.blur()

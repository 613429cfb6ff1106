import { useEffect, useEffectEvent } from 'react'
import { useNavigate } from 'react-router'
import { onAppUrlOpen } from '../services/nativeBridge.ts'

/** When a link such as "brindlemark://oauth-done" opens the native app, navigates to its route. */
export function NavigatorBridge() {
  const navigate = useNavigate()
  const open = useEffectEvent((route: string) => void navigate(route, { replace: true }))
  useEffect(() => onAppUrlOpen((route) => open(route)), [])
  return null
}

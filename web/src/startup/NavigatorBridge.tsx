import { useEffect, useEffectEvent } from 'react'
import { useNavigate } from 'react-router'
import { onAppUrlOpen } from '../services/nativeBridge.ts'

/** Navigates to the route of a link that opens the native app, such as "brindlemark://oauth-done". */
export function NavigatorBridge() {
  const navigate = useNavigate()
  const open = useEffectEvent((route: string) => void navigate(route, { replace: true }))
  useEffect(() => onAppUrlOpen((route) => open(route)), [])
  return null
}

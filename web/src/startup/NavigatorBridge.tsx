import { useEffect, useEffectEvent } from 'react'
import { useNavigate } from 'react-router'
import { onAppUrlOpen } from '../services/nativeBridge.ts'

/** Opens the native shell's app links as routes. */
export function NavigatorBridge() {
  const navigate = useNavigate()
  const open = useEffectEvent((route: string) => void navigate(route, { replace: true }))
  useEffect(() => onAppUrlOpen((route) => open(route)), [])
  return null
}

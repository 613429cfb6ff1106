import { useEffect, useEffectEvent, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { parseText } from '../../../../../shared/stored.ts'

/**
 * Sends the prompt that another screen has passed in the router's state, as soon as the agent is ready. Removes it from
 * the state, so that it is sent only once.
 */
export function usePassedPrompt(onSay: (text: string) => void, isReady: boolean): void {
  const { key, pathname, state } = useLocation()
  const navigate = useNavigate()
  const taken = useRef('')
  const prompt = parseText(state?.prompt)

  const take = useEffectEvent((text: string) => {
    if (taken.current === key) return
    taken.current = key
    navigate(pathname, { replace: true })
    onSay(text)
  })
  useEffect(() => {
    if (prompt && isReady) take(prompt)
  }, [prompt, isReady])
}

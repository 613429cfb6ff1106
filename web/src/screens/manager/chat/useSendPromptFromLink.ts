import { useEffect, useEffectEvent, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { parseText } from '../../../../../shared/stored.ts'

/**
 * Sends the prompt that another screen has passed in the router's state, as soon as the agent is ready. Removes it from
 * the state, so that a reload does not send it again.
 */
export function useSendPromptFromLink(onPrompt: (text: string) => void, isReady: boolean): void {
  const { key, pathname, state } = useLocation()
  const navigate = useNavigate()
  const handledKey = useRef('')
  const prompt = parseText(state?.prompt)

  const sendOnce = useEffectEvent((text: string) => {
    // The effect can run again before the navigation has removed the prompt, for example in React's strict mode.
    if (handledKey.current === key) return
    handledKey.current = key
    navigate(pathname, { replace: true })
    onPrompt(text)
  })
  useEffect(() => {
    if (prompt && isReady) sendOnce(prompt)
  }, [prompt, isReady])
}

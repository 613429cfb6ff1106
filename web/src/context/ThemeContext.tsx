/*
 * Keeps the chosen colour theme, works out whether light or dark applies, and hands both to the
 * components below the provider. The choice starts from browser storage, and `system` follows the
 * media query. After a change, an effect copies the outcome to the root element and the
 * `theme-color` meta tag, while `setTheme` updates storage and state together.
 */
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react'
import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'
import { useMediaQuery } from '../utils/useMediaQuery.ts'

export const THEME_CHOICES = ['system', 'light', 'dark'] as const

export type ThemeChoice = (typeof THEME_CHOICES)[number]

interface ThemeContextValue {
  theme: ThemeChoice
  /** The theme in effect: `system` is replaced by the system's choice. */
  resolved: 'light' | 'dark'
  setTheme: (choice: ThemeChoice) => void
}

const KEY = 'bm-theme'
const THEME_COLOURS = { light: '#eef2f1', dark: '#0a1c28' }

const ThemeContext = createContext<ThemeContextValue | null>(null)

export function useTheme(): ThemeContextValue {
  const value = useContext(ThemeContext)
  if (!value) throw new Error('useTheme must be used inside ThemeProvider')
  return value
}

/**
 * No entry, or any text other than `dark` and `light`, counts as `system`.
 */
function readStoredChoice(): ThemeChoice {
  const stored = readStorage(KEY)
  return stored === 'dark' || stored === 'light' ? stored : 'system'
}

interface ThemeProviderProps {
  children: ReactNode
}

/**
 * Uses the same storage key as the inline script of `index.html`, so that a reload has the right theme from the start.
 */
export function ThemeProvider({ children }: ThemeProviderProps) {
  const [theme, setChoice] = useState(readStoredChoice)
  const prefersDark = useMediaQuery('(prefers-color-scheme: dark)')
  const resolved = theme === 'system' ? (prefersDark ? 'dark' : 'light') : theme

  useEffect(() => {
    const root = document.documentElement
    // The attribute holds only an explicit choice. `colorScheme` below gets the resolved theme in
    // either case.
    if (theme === 'system') delete root.dataset.theme
    else root.dataset.theme = theme
    root.style.colorScheme = resolved
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', THEME_COLOURS[resolved])
  }, [theme, resolved])

  // A new object at each render would re-render every component that uses the context.
  const value = useMemo(() => {
    const setTheme = (choice: ThemeChoice) => {
      // `system` is stored as a missing entry, which `readStoredChoice` turns back into `system`
      // after a reload.
      if (choice === 'system') removeStorage(KEY)
      else writeStorage(KEY, choice)
      setChoice(choice)
    }
    return { theme, resolved, setTheme }
  }, [theme, resolved])

  return <ThemeContext value={value}>{children}</ThemeContext>
}

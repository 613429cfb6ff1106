import {
  type ComponentProps,
  type FocusEvent,
  type KeyboardEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { Chip } from '../../../components/ui/Chip.tsx'
import { mergeKeywords } from '../../../data/flows/keywords.ts'
import { useT } from '../../../i18n/useT.ts'
import { isEnter } from '../../../utils/isEnter.ts'
import { pasteList } from '../../../utils/pasteList.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { wait } from '../../../utils/wait.ts'
import './KeywordInput.css'

interface KeywordInputProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange'> {
  value: string[]
  onChange: (keywords: string[]) => void
}

/** The text that is being typed. `value` already contains its keywords, before Enter is pressed. */
interface Entry {
  text: string
  keywords: string[]
}

const EMPTY: Entry = { text: '', keywords: [] }

/** Enter, a comma or leaving the field turns the typed text into a chip. */
export function KeywordInput({ value, onChange, ...input }: KeywordInputProps) {
  const { t } = useT()
  const [entry, setEntry] = useState(EMPTY)
  const isTouch = useMediaQuery('(pointer: coarse)')
  const field = useRef<HTMLInputElement>(null)
  const chips = [...new Set(value)].filter((word) => !entry.keywords.includes(word))

  // After a keyword has been removed, the next one can be typed at once. On a phone, this would open the keyboard.
  useLayoutEffect(() => {
    if (!isTouch) recoverFocus(field.current)
  })

  /** Looks for a comma in the text, because key events on phones often do not name the key. */
  function handleText(text: string, isComposing: boolean) {
    const keywords = mergeKeywords(text, chips)
    const isDone = text.includes(',') && !isComposing
    setEntry(isDone ? EMPTY : { text, keywords: keywords.slice(chips.length) })
    onChange(keywords)
  }

  function handleKey(event: KeyboardEvent) {
    if (isEnter(event)) {
      event.preventDefault()
      setEntry(EMPTY)
    }
    // Holding the key down deletes letters, but no chips.
    if (event.key === 'Backspace' && !entry.text && !event.repeat) onChange(chips.slice(0, -1))
  }

  /**
   * Leaving the field turns the typed text into a chip, which may move the button that the person is clicking. The
   * short wait lets the click end first.
   */
  async function handleBlur({ currentTarget }: FocusEvent) {
    await wait(300)
    if (document.activeElement !== currentTarget) setEntry(EMPTY)
  }

  return (
    <div className="bm-keywords">
      {chips.map((word) => (
        <Chip
          key={word}
          removeLabel={t('flows.keywords.remove', { word })}
          onRemove={() => {
            setEntry(EMPTY)
            onChange(value.filter((other) => other !== word))
          }}
        >
          {word}
        </Chip>
      ))}
      <input
        {...input}
        ref={field}
        name="keywords"
        autoCapitalize="none"
        autoComplete="off"
        enterKeyHint="done"
        // biome-ignore lint/a11y/noAutofocus: the section is about the keywords.
        autoFocus={!isTouch}
        placeholder={t('flows.keywords.placeholder')}
        value={entry.text}
        onChange={({ target, nativeEvent }) =>
          handleText(target.value, (nativeEvent as InputEvent).isComposing === true)
        }
        onCompositionEnd={({ currentTarget }) => handleText(currentTarget.value, false)}
        onPaste={pasteList}
        onKeyDown={handleKey}
        onBlur={handleBlur}
      />
    </div>
  )
}

import { type ComponentProps, type KeyboardEvent, useState } from 'react'
import { Chip } from '../../../components/ui/Chip.tsx'
import { mergeKeywords } from '../../../data/flows/keywords.ts'
import { useT } from '../../../i18n/useT.ts'
import { isEnter } from '../../../utils/isEnter.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import './KeywordInput.css'

interface KeywordInputProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange'> {
  value: string[]
  onChange: (keywords: string[]) => void
}

/** The words that start an automation: each becomes a chip when it is written. */
export function KeywordInput({ value, onChange, ...input }: KeywordInputProps) {
  const { t } = useT()
  const [entry, setEntry] = useState('')
  const isTouch = useMediaQuery('(pointer: coarse)')

  function commit(text: string) {
    setEntry('')
    const merged = mergeKeywords(text, value)
    if (merged.length > value.length) onChange(merged)
  }

  /** Many phones tell of a comma only by the text that it arrives in. */
  function take(text: string, isComposing: boolean) {
    if (text.includes(',') && !isComposing) commit(text)
    else setEntry(text)
  }

  function handleKey(event: KeyboardEvent) {
    if (isEnter(event)) {
      event.preventDefault()
      commit(entry)
    }
    // Whoever holds the key down means the letters.
    if (event.key === 'Backspace' && !entry && !event.repeat && value.length > 0) onChange(value.slice(0, -1))
  }

  return (
    <div className="bm-keywords">
      {[...new Set(value)].map((word) => (
        <Chip
          key={word}
          removeLabel={t('flows.keywords.remove', { word })}
          onRemove={() => onChange(value.filter((other) => other !== word))}
        >
          {word}
        </Chip>
      ))}
      <input
        {...input}
        autoCapitalize="none"
        autoComplete="off"
        enterKeyHint="done"
        // biome-ignore lint/a11y/noAutofocus: the section is there for these words.
        autoFocus={!isTouch}
        placeholder={t('flows.keywords.placeholder')}
        value={entry}
        onChange={({ target, nativeEvent }) => take(target.value, (nativeEvent as InputEvent).isComposing)}
        onCompositionEnd={({ currentTarget }) => take(currentTarget.value, false)}
        onKeyDown={handleKey}
        onBlur={() => commit(entry)}
      />
    </div>
  )
}

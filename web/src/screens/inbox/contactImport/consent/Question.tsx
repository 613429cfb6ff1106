/*
 * Renders a titled radio list. The heading and the optional explanation get ids from `useId`, so
 * that the radio list can be named and described by them. The other props go to `RadioList` last,
 * so they could override those two.
 */
import { type ComponentProps, useId } from 'react'
import { RadioList } from '../../../../components/forms/RadioList.tsx'

interface QuestionProps<Answer extends string> extends ComponentProps<typeof RadioList<Answer>> {
  title: string
  explanation?: string
}

export function Question<Answer extends string>({ title, explanation, ...list }: QuestionProps<Answer>) {
  const id = useId()
  return (
    <div className="bm-stack bm-import-question">
      <h3 id={id}>{title}</h3>
      {explanation && <p id={`${id}-text`}>{explanation}</p>}
      <RadioList aria-labelledby={id} aria-describedby={explanation && `${id}-text`} {...list} />
    </div>
  )
}

/**
 * A button that offers one colour and reports it on click, with the colour string as its
 * accessible name.
 */
interface SwatchProps {
  color: string
  isChosen: boolean
  onPick: (color: string) => void
}

export const Swatch = ({ color, isChosen, onPick }: SwatchProps) => (
  <button
    type="button"
    className="bm-swatch"
    aria-pressed={isChosen}
    title={color}
    aria-label={color}
    style={{ backgroundColor: color }}
    onClick={() => onPick(color)}
  />
)

/*
 * Renders a list of blocks that can be sorted by mouse, touch or keyboard. It holds no order of
 * its own: a drop is turned into two indexes for `onReorder`, and the parent passes the new
 * `items`. Each entry registers with dnd-kit by its id and hands the refs, handle props and style
 * to `renderItem`, which must attach them. Announcements for screen readers are built from the
 * same `items`.
 */
import {
  type Announcements,
  closestCenter,
  DndContext,
  type DragEndEvent,
  KeyboardSensor,
  MouseSensor,
  TouchSensor,
  useSensor,
  useSensors,
} from '@dnd-kit/core'
import {
  SortableContext,
  sortableKeyboardCoordinates,
  useSortable,
  verticalListSortingStrategy,
} from '@dnd-kit/sortable'
import { type ComponentProps, type CSSProperties, memo, type ReactNode, useMemo } from 'react'
import { useT } from '../../../../i18n/useT.ts'

interface Item {
  id: string
}

export interface BlockDrag {
  setNodeRef: (element: HTMLElement | null) => void
  style: CSSProperties
  handleRef: (element: HTMLElement | null) => void
  handleProps: ComponentProps<'button'>
  isDragging: boolean
}

interface SortableBlockListProps<Entry extends Item> {
  items: Entry[]
  onDragStart: (id: string) => void
  /**
   * Both are indexes in `items` before the move. They are valid and differ, because other drops
   * are filtered out.
   */
  onReorder: (from: number, to: number) => void
  /** Keep the same function between renders, so that unchanged items are not rendered again. */
  renderItem: (item: Entry, index: number, drag: BlockDrag) => ReactNode
  getLabel: (item: Entry) => string
}

/** Blocks can only be dragged within their own list. */
export function SortableBlockList<Entry extends Item>({
  items,
  onDragStart,
  onReorder,
  renderItem,
  getLabel,
}: SortableBlockListProps<Entry>) {
  const { t } = useT()
  // A mouse must move 4 pixels before a drag starts, so a plain click still counts as one. A touch
  // must be held for 200 ms and stray no more than 8 pixels, so that swiping can still scroll.
  const sensors = useSensors(
    useSensor(MouseSensor, { activationConstraint: { distance: 4 } }),
    useSensor(TouchSensor, { activationConstraint: { delay: 200, tolerance: 8 } }),
    useSensor(KeyboardSensor, { coordinateGetter: sortableKeyboardCoordinates }),
  )
  // Joined to a string, so that `ids` stays the same array while only the content of blocks
  // changes. This needs ids without spaces. An empty list gives `''`, which splits into `['']`,
  // hence the filter.
  const order = items.map(({ id }) => id).join(' ')
  const ids = useMemo(() => order.split(' ').filter(Boolean), [order])
  const indexOf = (id: unknown) => items.findIndex((item) => item.id === id)

  function handleDragEnd({ active, over }: DragEndEvent) {
    // Without a drop target, `over` is null and its index is -1, so nothing is reordered.
    const [from, to] = [indexOf(active.id), indexOf(over?.id)]
    if (from >= 0 && to >= 0 && from !== to) onReorder(from, to)
  }

  const announce = (key: 'dragOver' | 'dragDropped', id: unknown, overId: unknown) => {
    const dragged = items[indexOf(id)]
    return t(`mail.canvas.${key}`, {
      type: dragged ? getLabel(dragged) : '',
      position: indexOf(overId) + 1,
      total: items.length,
    })
  }
  const announcements: Announcements = {
    onDragStart({ active }) {
      const dragged = items[indexOf(active.id)]
      return t('mail.canvas.dragPicked', { type: dragged ? getLabel(dragged) : '' })
    },
    onDragOver: ({ active, over }) => (over ? announce('dragOver', active.id, over.id) : undefined),
    onDragEnd: ({ active, over }) =>
      over ? announce('dragDropped', active.id, over.id) : t('mail.canvas.dragCancelled'),
    onDragCancel: () => t('mail.canvas.dragCancelled'),
  }

  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      // By default, the canvas would already scroll away while a block is dragged over its neighbour.
      autoScroll={{ acceleration: 1, threshold: { x: 0, y: 0.05 } }}
      onDragStart={({ active }) => onDragStart(String(active.id))}
      onDragEnd={handleDragEnd}
      accessibility={{ announcements, screenReaderInstructions: { draggable: t('mail.editor.dragHelp') } }}
    >
      <SortableContext items={ids} strategy={verticalListSortingStrategy}>
        {items.map((item, index) => (
          <SortableBlockItem key={item.id} item={item} index={index} renderItem={renderItem} />
        ))}
      </SortableContext>
    </DndContext>
  )
}

interface SortableBlockItemProps<Entry extends Item>
  extends Pick<SortableBlockListProps<Entry>, 'renderItem'> {
  item: Entry
  index: number
}

function SortableEntry<Entry extends Item>({ item, index, renderItem }: SortableBlockItemProps<Entry>) {
  const { setNodeRef, setActivatorNodeRef, attributes, listeners, transform, transition, isDragging } =
    useSortable({ id: item.id })
  // Of the attributes, the handle only gets the description, so `renderItem` has to provide a
  // focusable element for the keyboard.
  return renderItem(item, index, {
    setNodeRef,
    handleRef: setActivatorNodeRef,
    handleProps: { ...listeners, 'aria-describedby': attributes['aria-describedby'] },
    style: sortableItemStyle(transform, transition, isDragging),
    isDragging,
  })
}

/**
 * `memo` loses the type parameter, and the cast brings it back.
 */
const SortableBlockItem = memo(SortableEntry) as typeof SortableEntry

export const sortableItemStyle = (
  transform: { x: number; y: number } | null,
  transition: string | undefined,
  isDragging: boolean,
): CSSProperties => ({
  transform: transform
    ? `translate3d(${Math.round(transform.x)}px, ${Math.round(transform.y)}px, 0)`
    : undefined,
  transition,
  opacity: isDragging ? 0.4 : 1,
})

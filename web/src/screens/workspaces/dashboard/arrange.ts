/*
 * Computes new dashboard arrangements and leaves the given ones unchanged. `order` includes hidden
 * cards, so a card has a place to return to, and moves are therefore expressed relative to another
 * card.
 */
import type { DashboardLayout, DashboardWidgetId } from '../../../../../shared/account/dashboard.ts'

/**
 * The id is removed before the anchor is looked up, because the removal shifts later places.
 * Moving a behind b in [a, h, b] leaves [h, b] with b at 1, so a goes in at 1 + 1 = 2: [h, b, a].
 * An unknown anchor returns the same list.
 */
function placeWidget<Id>(order: Id[], id: Id, anchor: Id, after: boolean): Id[] {
  const others = order.filter((other) => other !== id)
  const index = others.indexOf(anchor)
  return index < 0 ? order : others.toSpliced(index + Number(after), 0, id)
}

export const visibleIn = ({ order, hidden }: DashboardLayout): DashboardWidgetId[] =>
  order.filter((id) => !hidden.includes(id))

export const hiddenIn = ({ order, hidden }: DashboardLayout): DashboardWidgetId[] =>
  order.filter((id) => hidden.includes(id))

/** Moves a card past the next visible one: up with -1, down with 1. */
export function moveWidget(layout: DashboardLayout, id: DashboardWidgetId, step: -1 | 1): DashboardLayout {
  const visible = visibleIn(layout)
  const index = visible.indexOf(id)
  // A hidden card has index -1, and adding 1 would wrongly pick the first visible card.
  const neighbour = index < 0 ? undefined : visible[index + step]
  if (!neighbour) return layout
  return { ...layout, order: placeWidget(layout.order, id, neighbour, step > 0) }
}

export function dropWidget(
  layout: DashboardLayout,
  dragged: DashboardWidgetId,
  target: DashboardWidgetId,
): DashboardLayout {
  if (dragged === target) return layout
  const { order } = layout
  // Dragged down, a card lands behind the target, and dragged up, in front of it, so it takes the
  // target's place either way.
  const isDownwards = order.indexOf(dragged) < order.indexOf(target)
  return { ...layout, order: placeWidget(order, dragged, target, isDownwards) }
}

export const toggleInList = <Item>(list: Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item]

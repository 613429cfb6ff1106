import { WEEKDAY } from '../../../ai/parseTime.ts'

const ABOUT = '(?:(?:one|something|ett|något|nåt) )?(?:(?:about|on|om|that|att) )*'
const AND = '(?:^|[,.]? (?:plus|and|och|samt) |[,.] ?)'

/** As in "Monday about soup, Wednesday about waffles and Friday about jobs". */
const DAY_AND_TOPIC = new RegExp(`${AND}(${WEEKDAY})(?:en)?[:,]? ${ABOUT}`, 'giu')
const STARTS_WITH_DAY = new RegExp(`^${WEEKDAY}`, 'iu')

/** As in "one about yoga on Monday and one about tea on Saturday". */
const TOPIC_ON_DAY = new RegExp(
  `${AND}${ABOUT}([^,.]+?) (?:on|på) (${WEEKDAY})(?:en)?(?=[,.]|\\W*$| (?:plus|and|och|samt) )`,
  'giu',
)

/** Puts topics that have a day on lines such as "Monday: yoga". */
export function splitByDay(topics: string): string {
  if (STARTS_WITH_DAY.test(topics)) return topics.replace(DAY_AND_TOPIC, '\n$1: ')
  const count = topics.match(TOPIC_ON_DAY)?.length ?? 0
  return count > 1 ? topics.replace(TOPIC_ON_DAY, '\n$2: $1') : topics
}

import * as texts from '../de/index.ts'
import { corePack } from '../packTexts.ts'

export default corePack(texts)

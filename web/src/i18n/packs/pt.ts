import { corePack } from '../packTexts.ts'
import * as texts from '../pt/index.ts'

export default corePack(texts)

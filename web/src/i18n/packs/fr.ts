import * as texts from '../fr/index.ts'
import { corePack } from '../packTexts.ts'

export default corePack(texts)

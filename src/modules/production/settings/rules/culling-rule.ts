import type { PigBreedingEliminationRule } from '@/network/http/farm-api/production/settings.types'
import { VALUE_RANGE } from './rule-form'

export const INDICATOR_DICTIONARY = 'elimination_warning_type'

const WIDE_INDICATORS = ['8', '9']

export const rangeOf = (type: unknown) =>
  WIDE_INDICATORS.includes(String(type)) ? { min: 0, max: 99999 } : VALUE_RANGE

export const sentenceOf = ({ beforeText, value, afterText }: PigBreedingEliminationRule) =>
  [beforeText, value, afterText].join('')

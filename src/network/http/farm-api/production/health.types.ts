import type { Id } from '@/common/values'
import type { Paging, Period, StoredFile } from '../types'

export interface HealthQuery extends Paging, Period {
  /** 1 immunisations, 2 treatments. */
  manageType: number
  /** Part of an ear number or a group's number. Each of the two lists has its own key for it. */
  immuneNumber?: string
  preventionCureNumber?: string
  locationId?: Id
}

interface Dose {
  registrationTime: string
  totalConsumption?: number | string
  doseUnit?: string
  remark?: string
}

interface ImmuneFields {
  /** An `ImmuneObjectKind`. */
  immuneObject?: number
  immuneType?: string
  immuneItem?: string
  immuneMode?: string
}

interface CureFields {
  /** An `ImmuneObjectKind`. */
  preventionCureObject?: number
  preventionCureDisease?: string
  preventionCureSymptom?: string
  medicineMode?: string
}

/** An immunisation or a treatment as it is saved, with the fields of the one or of the other. */
export interface HealthForm extends Dose, ImmuneFields, CureFields {
  manageType: number
  operatorId: Id
  locationId: Id[]
  pigGroupId: Id[]
  pigBreedingId: Id[]
  /** A receipt. */
  vaccineId?: Id
  /** An article. */
  medicineId?: Id
}

interface GivenDose extends Dose {
  id: Id
  createBy?: Id
  operatorName?: string
  location?: string
  pigGroupOrBreedingNumber?: string
  pigEarNumber?: string
}

export interface PigImmune extends GivenDose, ImmuneFields {
  immuneObjectContent?: string
  vaccineName?: string
}

export interface PigPreventionCure extends GivenDose, CureFields {
  preventionCureObjectContent?: string
  medicineName?: string
}

export interface DisinfectionQuery extends Paging, Period {
  disinfectionType?: Id
  disinfectionTypeStr?: string
}

/** What was disinfected. Each kind has some of these. */
export interface DisinfectionParticulars {
  carNumber?: string
  driverName?: string
  phoneNumber?: string
  name?: string
  idNumber?: string
  locationName?: string
  suppliesName?: string
}

export interface DisinfectionForm extends DisinfectionParticulars {
  registrationTime: string
  operatorId: Id
  disinfectionType?: number
  /** The kind's name. */
  disinfectionContent?: string
  remark?: string
  fileList: StoredFile[]
}

export interface DisinfectionRecord extends DisinfectionForm {
  id: Id
  createBy?: Id
}

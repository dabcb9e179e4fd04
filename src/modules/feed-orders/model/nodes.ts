import { lookUp } from '@/common/code-tables'
import { sameId } from '@/common/values'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'

/** The stations on an order's road. */
export const OrderNode = {
  Drafted: '10',
  Submitted: '20',
  SavedBeforeDeparture: '30',
  OnTheWay: '40',
  SavedAfterDelivery: '50',
  Returned: '60',
  CorrectionSaved: '70',
  Closed: '80',
} as const
export type OrderNode = (typeof OrderNode)[keyof typeof OrderNode]

export const NODE_LABELS: Record<OrderNode, string> = {
  10: '饲料厂暂存',
  20: '饲料厂已提交',
  30: '送货前暂存',
  40: '送货前已提交',
  50: '送达后暂存',
  60: '送达后驳回修正',
  70: '饲料厂已修正暂存',
  80: '料单结束',
}

export const BEFORE_DEPARTURE = [OrderNode.Submitted, OrderNode.SavedBeforeDeparture]
export const AFTER_DEPARTURE = [OrderNode.OnTheWay, OrderNode.SavedAfterDelivery]
export const IN_CORRECTION = [OrderNode.Returned, OrderNode.CorrectionSaved]

const STAGES = [[OrderNode.Drafted], BEFORE_DEPARTURE, AFTER_DEPARTURE, IN_CORRECTION]

export const isAt = ({ nodeCode }: LogisticsFeedForm, ...nodes: OrderNode[]) =>
  nodes.some((node) => sameId(node, nodeCode))

/** Saving an order moves it to another node of the same stage; submitting ends the stage. */
export const isAtSameStage = (one: LogisticsFeedForm, other: LogisticsFeedForm) =>
  STAGES.some((stage) => isAt(one, ...stage) && isAt(other, ...stage))

export const nodeLabel = ({ nodeCode }: LogisticsFeedForm) => lookUp(NODE_LABELS, nodeCode)

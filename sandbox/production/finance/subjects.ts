// The accounting subjects, which all farms share.
import { sameId } from '@/common/values'
import type { Subject, SubjectBranch } from '@/network/http/farm-api/production/finance.types'
import { refuse } from '../../core/handlers'

const leaf = (id: number, dataName: string, type: number): Subject => ({ id, dataName, type, children: [] })
/**
 * Groups nest to any depth: 动保 holds the group 药品 next to the leaf 消毒剂, so a reader of the tree
 * has to recurse.
 */
const group = (id: number, dataName: string, ...children: Subject[]): Subject => ({
  id,
  dataName,
  type: null,
  children,
})

export const SUBJECT_TREE: SubjectBranch[] = [
  {
    dataType: 0,
    children: [
      group(100, '生猪销售', leaf(101, '肥猪销售', 1), leaf(102, '仔猪销售', 2), leaf(103, '淘汰种猪', 3)),
      group(110, '其他收入', leaf(111, '政府补贴', 4), leaf(112, '保险理赔', 24), leaf(113, '粪肥销售', 5)),
    ],
  },
  {
    dataType: 1,
    children: [
      group(200, '饲料', leaf(201, '母猪料', 6), leaf(202, '保育料', 6), leaf(203, '育肥料', 6)),
      group(
        210,
        '动保',
        group(211, '药品', leaf(212, '疫苗', 7), leaf(213, '兽药', 7)),
        leaf(214, '消毒剂', 8),
      ),
      group(220, '引种', leaf(221, '后备母猪', 29), leaf(222, '种公猪', 30)),
      group(230, '运营费用', leaf(231, '人工工资', 9), leaf(232, '水电费', 10), leaf(233, '耗材', 8)),
    ],
  },
]

/**
 * Walks depth first and puts each parent before its children. The leaf 疫苗 gets the path "动保 / 药品 /
 * 疫苗", and a group such as 动保 becomes an entry too, with its `children` still attached.
 */
const flatten = (subjects: Subject[], above: string[] = []): (Subject & { path: string })[] =>
  subjects.flatMap((subject) => {
    const names = [...above, subject.dataName]
    return [{ ...subject, path: names.join(' / ') }, ...flatten(subject.children ?? [], names)]
  })

/**
 * Built once when the module loads, so a later change to `SUBJECT_TREE` would not show up in the
 * lookups. Each entry takes over the `dataType` of its branch.
 */
const SUBJECTS = SUBJECT_TREE.flatMap(({ dataType, children }) =>
  flatten(children ?? []).map((subject) => ({ ...subject, dataType })),
)

export const subjectOf = (id: unknown) =>
  SUBJECTS.find((subject) => sameId(subject.id, id)) ?? refuse('科目不存在')

/**
 * Matches the exact name and takes the first hit in tree order; a name that is not found goes to
 * `subjectOf` as an undefined id.
 */
export const subjectNamed = (name: string) =>
  subjectOf(SUBJECTS.find(({ dataName }) => dataName === name)?.id)

import { expect, test } from 'vitest'
import { required, schemaOf, type AnySchema } from './schema'
import { formValidator } from './validator'

const count = () => schemaOf('number').required('缺').typeError('型').min(0, '负')

test.each<[AnySchema, unknown, string | undefined]>([
  [schemaOf('string').required('缺'), 0, undefined],
  [schemaOf('string').required('缺'), null, '缺'],
  [
    schemaOf('string')
      .required('缺')
      .hope((text) => Number(text) > 0, '零'),
    '',
    '缺',
  ],
  [schemaOf('string').matches(/^\d+$/, '式').required('缺'), '', '式'],
  [schemaOf('string').matches(/^\d+$/, '式').required('缺'), undefined, '缺'],
  [schemaOf('string').hidden(), null, undefined],
  [schemaOf('any').required('缺'), [], undefined],
  [schemaOf('number').point(2, '位'), '1.234', '位'],
  [count(), '', '缺'],
  [count(), 'abc', '型'],
  [count(), ' ', '型'],
  [count(), '-1', '负'],
])('schema %#', (schema, value, error) => {
  expect(schema.validate(value).error).toBe(error)
})

test('reports the first failure among the fields present, and casts those before it', () => {
  const validator = formValidator<Record<string, unknown>>({
    absent: required('不在表单上'),
    count,
    mate: (values) => values.count === 2 && schemaOf('string').required('请选择公猪'),
    name: required('请输入名称'),
  })
  expect(validator.check({ count: '1 2', mate: '', name: undefined })).toBe(false)
  expect(validator).toMatchObject({ errorField: 'name', errorMsg: '请输入名称', result: { count: 12 } })
  expect(validator.check({ count: 2, mate: '', name: '' })).toBe(false)
  expect(validator.errorField).toBe('mate')
  expect(validator.check({ name: 7 })).toBe(true)
  expect(validator).toMatchObject({ errorField: null, errorMsg: null, result: { name: '7' } })
})

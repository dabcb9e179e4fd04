import { expect, test } from 'vitest'
import { imageHostOf, readHomeQuery } from './home-rules'

test.each([
  [{}, { pageId: 0 }],
  [{ sd: '12' }, { pageId: 0 }],
  [{ id: '5' }, { pageId: '5', promoter: 0 }],
  [
    { id: '', sd: '12' },
    { pageId: 0, promoter: '12' },
  ],
  [
    { id: '9', scene: 'id%3D5%26sd%3D12' },
    { pageId: '5', promoter: '12' },
  ],
  [{ scene: 'sd=12&note=100%' }, { pageId: 0, promoter: '12' }],
])('the link %j asks for %j', (query, expected) => expect(readHomeQuery(query)).toEqual(expected))

test.each([
  ['https://img.example.com/tavrinimage/logo.png', 'https://img.example.com//'],
  ['https://other.example.com/logo.png', undefined],
  ['tavrinimage/logo.png', undefined],
  [null, undefined],
])('the logo %s gives the image host %s', (logo, host) => expect(imageHostOf(logo)).toBe(host))

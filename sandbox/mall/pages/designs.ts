/*
 * Keeps the designed pages of a world: the home page and the two micro pages, each an id, a title,
 * a page colour and its blocks.
 */
import type { Block } from '@/network/http/mall-api/blocks.types'
import type { DiyPage } from '@/network/http/mall-api/pages'
import { defineState } from '../../core/world'
import { MICRO_PAGES } from './blocks'
import { homeBlocks } from './home-page'
import { biosecurityBlocks, farrowingBlocks } from './micro-pages'

export const HOME_DESIGN = 1

/**
 * Blocks become an object with the keys block0, block1 and so on, which keeps their order on the
 * page.
 */
export const design = (id: number, title: string, colorPicker: string, blocks: Block[]): DiyPage => ({
  ...{ id, title, titleColor: '#000000', titleBgColor: '#FFFFFF', isBgColor: 1, colorPicker },
  value: Object.fromEntries(blocks.map((block, index) => [`block${index}`, block])),
})

export const designs = defineState((world) => [
  design(HOME_DESIGN, '青禾农资商城', '#f5f6f8', homeBlocks(world)),
  design(MICRO_PAGES.biosecurity, '防疫专区', '#eef4fb', biosecurityBlocks(world)),
  design(MICRO_PAGES.farrowing, '产房好物', '#fbf4ef', farrowingBlocks(world)),
])

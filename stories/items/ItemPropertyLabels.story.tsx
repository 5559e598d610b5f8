/*
 * Shows ItemPropertyLabels with one item that carries badges of seven types. The data comes in two
 * parts: the store's catalog.typeBadges describes each type by key, and the item's badges name
 * their types and may add a link or definitions of their own. Every type used by the item has an
 * entry in the store sample, so keep the two in step.
 */
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {Constants} from 'App/config/Constants';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {svgPaths, toSvgDataUri} from '../helpers/svgSamples';

const text = (value: string) => ({type: 'text', value});
const icon = (path: string, color: string) => ({type: 'icon', value: toSvgDataUri(path, color)});

const CASHBACK = '3 % кешбека баллами Плюса';

/**
 * Where an entry has fields, each name there has a matching key in definitions. b-discount has
 * neither; the item sample brings both for it.
 */
const typeBadges = {
  'b-hit': {textColor: '#0A8743', fields: ['label'], definitions: {label: text('Хит')}},
  'b-exclusive': {textColor: 'gradient/gold', link: '/nasha-razrabotka/?is_label=1'},
  'b-markdown': {
    textColor: '#C54C08',
    fields: ['label'],
    definitions: {label: text('Уценённый товар')},
  },
  'b-yandexPlus': {
    textColor: '#8E3CC9',
    title: CASHBACK,
    fields: ['icon', 'label'],
    definitions: {icon: icon(svgPaths.plus, '#8E3CC9'), label: text(CASHBACK)},
  },
  'b-video-file': {
    textColor: '#607D8B',
    fields: ['icon'],
    definitions: {icon: icon(svgPaths.play, '#607D8B')},
  },
  'b-discount': {textColor: '#DB323F'},
  'b-wholesale': {textColor: '#1D4FB8', fields: ['label'], definitions: {label: text('Опт')}},
};

export default {
  title: 'ItemPropertyLabels',
  decorators: withStore({catalog: {typeBadges}}),
} satisfies StoryFile;

/**
 * The discount badge lists percentage, timer and label in that order, and its label starts with a
 * space and a dash so that it reads on from what stands before it.
 */
const item = {
  id: 1,
  badges: [
    {type: 'b-hit'},
    {type: 'b-exclusive'},
    {type: 'b-video-file'},
    {type: 'b-markdown'},
    {type: 'b-yandexPlus'},
    {
      type: 'b-discount',
      link: '/offer/specialnye-ceny/',
      fields: ['discountPercent', 'timer', 'label'],
      definitions: {
        discountPercent: text('-15%'),
        timer: {type: 'timer', value: '2022-12-18 23:59:59+05'},
        label: text(' — Специальные цены на пряжу'),
      },
    },
    {type: 'b-wholesale', link: '/opt/galantereya/'},
  ],
};

export const Regular = () => <ItemPropertyLabels item={item} />;
export const RegularItemView = () => <ItemPropertyLabels item={item} isItemView />;
export const RegularWithHideType = () => (
  <ItemPropertyLabels item={item} hideTypes={[Constants.badgeTypes.wholesale]} />
);

/*
 * Renders the colour filter with nothing chosen and with everything chosen. `StatefulFilter` is
 * given the control, the filter and an optional starting selection.
 */
import type {CatalogFilter} from 'App/api/records/filters';
import {ColorFilter} from 'App/components/filters/controls/ColorFilter';
import {StatefulFilter} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ColorFilter'} satisfies StoryFile;

/**
 * Values mix colour words with hex codes, so both kinds of `option_color` are covered.
 */
const COLORS = {
  Золотистый: 'golden',
  Камуфляж: 'camouflage',
  МИКС: 'mix',
  Медный: 'copper',
  Оранжевый: '#FF7200',
  Разноцветный: 'multicolor',
  Серебристый: 'silver',
  Синий: '#2962FF',
  Сиреневый: '#B52EA8',
  Белый: '#FFFFFF',
  Чёрный: '#212121',
};

/**
 * The name doubles as the id, which is why AllSelected can pass `Object.keys(COLORS)` as the
 * selected ids.
 */
const values = Object.entries(COLORS).map(([name, option_color]) => ({
  id: name,
  name,
  option_color,
  selectable: true,
}));
const filter: CatalogFilter = {key: 'json_ofz', name: 'Цвет', class_name: 'Color', values};

export const Regular = () => <StatefulFilter Control={ColorFilter} filter={filter} />;
export const RegularDark = Regular;
export const AllSelected = () => (
  <StatefulFilter Control={ColorFilter} filter={filter} start={Object.keys(COLORS)} />
);

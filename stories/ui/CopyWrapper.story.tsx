/*
 * Shows content that can be copied, as HTML and as lists of labelled values. The wrapper gets the
 * data apart from the children it displays, so the two have to be kept in step by hand: 'Объём, л'
 * with the value 5 is shown as 'Объём, л: 5'.
 */
import {CopyWrapper} from 'App/components/ui/html/CopyWrapper';
import {CustomHTML} from 'App/components/ui/html/CustomHTML';
import {StoryText} from '../helpers/StoryText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CopyWrapper', args: storyStyles.paddingSmall} satisfies StoryFile;

/**
 * The line break is part of the string, but it falls between two paragraphs, where HTML ignores
 * it.
 */
const HTML = `<p>Древесный наполнитель из хвойных пород для кошачьего туалета.</p>
<p>Гранулы впитывают влагу и удерживают запах.</p><p>Подходит также грызунам и птицам.</p>`;

const attributes = [
  {label: 'Объём, л', values: [{value: 5}]},
  {label: 'Диаметр пеллеты, мм', values: [{value: 8}]},
];
/**
 * 'Размер' has no `values`, which covers a characteristic with nothing to show. The child text
 * leaves it out as well.
 */
const characteristics = [{label: 'Вес брутто', values: [{value: '2.33 кг'}]}, {label: 'Размер'}];

export const RegularHtml = () => (
  <CopyWrapper isHtml copyHtmlText data={HTML}>
    <CustomHTML text={HTML} />
  </CopyWrapper>
);
export const DarkHtml = () => (
  <CopyWrapper isHtml copyHtmlText isDarkMode data={HTML}>
    <CustomHTML text={HTML} />
  </CopyWrapper>
);
export const RegularAttrs = () => (
  <CopyWrapper data={attributes}>
    <StoryText text="Объём, л: 5" />
    <StoryText text="Диаметр пеллеты, мм: 8" />
  </CopyWrapper>
);
export const DarkCharacteristics = () => (
  <CopyWrapper data={characteristics}>
    <StoryText text="Вес брутто: 2.33 кг" />
  </CopyWrapper>
);

/*
 * Shows an organiser's contact block with one phone entry. Icons are built as data URIs from
 * shared SVG paths, so the story needs no image files.
 */
import {ContactInfoBlock} from 'App/components/blocks/order/ContactInfoBlock';
import {Colors} from 'App/theme/Colors';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';
import {svgPaths, toSvgDataUri} from '../helpers/svgSamples';

export default {title: 'ContactInfoBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The phone entry carries the same path in two colours, one for each theme, while the block's own
 * icon has a single colour.
 */
export const Regular = () => (
  <ContactInfoBlock
    title="Тестовый организатор 11"
    subtitle="Ваш организатор"
    icon={toSvgDataUri(svgPaths.notice, Colors.taviBlue)}
    items={[
      {
        value: '+7 900 000-00-00',
        typeName: 'Основной',
        handler: 'phone',
        icon: toSvgDataUri(svgPaths.phone, Colors.taviBlue),
        dark_icon: toSvgDataUri(svgPaths.phone, Colors.lightBlueSky),
      },
    ]}
    blockStyle={{paddingBottom: 24}}
  />
);
export const Dark = Regular;

/*
 * Shows a notice with an icon, without one, and as a pin code with a modal. A factory holds the
 * default text and styles, and each story passes just what differs.
 */
import {NoticeBlock} from 'App/components/blocks/texts/NoticeBlock';
import {Colors} from 'App/theme/Colors';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';
import {svgPaths, toSvgDataUri} from '../helpers/svgSamples';

export default {title: 'NoticeBlock'} satisfies StoryFile;

const ICON = toSvgDataUri(svgPaths.notice, Colors.taviBlue);

/**
 * The story's props are spread last, so they override the defaults: PinCode replaces the text this
 * way. A style passed in would replace the whole default style object, not merge with it.
 */
const show = (props: Partial<ComponentProps<typeof NoticeBlock>>) => () => (
  <NoticeBlock
    text="К сожалению, эти товары не вошли в заказ, так как всё уже раскупили."
    blockStyle={{
      flexDirection: 'row',
      padding: 16,
      marginHorizontal: 16,
      borderRadius: 8,
      backgroundColor: Colors.grey4,
    }}
    iconStyle={{paddingTop: 3}}
    textStyle={{paddingHorizontal: 16}}
    {...props}
  />
);

export const Regular = show({iconUri: ICON});
export const Dark = Regular;
export const WithoutIcon = show({});
export const PinCode = show({iconUri: ICON, showModal: true, text: 'Код для получения: 4821'});

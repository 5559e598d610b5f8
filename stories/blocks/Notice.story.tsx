import {NoticeBlock} from 'App/components/blocks/texts/NoticeBlock';
import {Colors} from 'App/theme/Colors';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';

export default {title: 'NoticeBlock'} satisfies StoryFile;

const ICON = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><circle cx="10" cy="10" r="9" fill="${Colors.taviBlue}"/><path d="M9 5h2v7H9zm0 8.5h2v2H9z" fill="#fff"/></svg>`,
)}`;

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

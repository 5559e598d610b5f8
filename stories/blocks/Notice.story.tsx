import {NoticeBlock} from 'App/components/blocks/NoticeBlock';
import type {StoryFile} from '../helpers/story';

export default {title: 'NoticeBlock'} satisfies StoryFile;

const look = {
  blockStyle: {
    padding: 16,
    marginBottom: 16,
    marginHorizontal: 16,
    backgroundColor: 'Colors.grey4',
    flexDirection: 'row',
    borderRadius: 8,
  },
  textStyle: {font: 'base14', color: 'Colors.grey87', paddingHorizontal: 16},
} as const;

export const Regular = () => (
  <NoticeBlock
    {...look}
    text="Заказ хранится в пункте выдачи семь дней, потом он вернётся на склад"
    iconUri="/sample/notice.svg"
    iconStyle={{paddingTop: 3}}
  />
);
export const Dark = Regular;
export const WithoutIcon = () => <NoticeBlock {...look} text="Возьмите с собой паспорт" />;

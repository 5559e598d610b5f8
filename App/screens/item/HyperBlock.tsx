/*
 * Builds a row from the hypermarket data in the app manifest, and renders nothing without that
 * data. Whether the item is sold there is decided by the parent.
 */
import {Trolley} from 'App/components/icons/shop';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {useTheme} from 'App/theme/theme';
import {ItemViewRow} from './ItemViewRow';

/** Says that the hypermarket has the item. Opens the hypermarket's address and opening hours. */
export const HyperBlock = () => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const info = useAppSelector(({stuff}) => stuff.appManifest?.hyperInfo);
  if (!info) {
    return null;
  }
  // Missing parts are dropped before joining, so an address without opening hours gives one line
  // and no blank one.
  const open = () =>
    dispatch(
      stuffActions.showSwipeModal('Text', {
        titleModal: info.name,
        text: [info.workTime, info.address].filter(Boolean).join('\n'),
      }),
    );
  return (
    <ItemViewRow
      title="Товар есть в гипермаркете"
      icon={<Trolley color={theme.text} />}
      useArrow
      onPress={open}
    />
  );
};

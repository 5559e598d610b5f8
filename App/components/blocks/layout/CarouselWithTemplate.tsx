import type {BlockRecord, ServerStyle} from 'App/api/records/block';
import {Block, BlockContextProvider} from 'App/components/blocks/NestedBlocks';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {deviceConfig} from 'App/config/deviceConfig';
import {setBlockComponent} from 'App/helpers/block/blockTemplates';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toRecord, toRecords} from 'App/helpers/server/coerce';
import {blockActions, getListKey} from 'App/store/block';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';
import {FORCE_VISIBLE} from './BlockCarousel';

type CarouselWithTemplateProps = {
  id?: string;
  /** Template of an entry. Each entry fills in its own values. */
  componentTemplate?: BlockRecord;
  components?: unknown;
  blockStyle?: ServerStyle;
  tabletStyle?: ServerStyle;
  containerStyle?: ServerStyle;
};

/** Returns the indexes of deleted entries, and clears them when the screen closes. */
const useDeleted = (key: string) => {
  const dispatch = useAppDispatch();
  const navigation = useContext(NavigationContext);
  useEffect(
    () => () => {
      // Keep the indexes if the screen is still focused, because it may show the carousel again.
      if (!navigation?.isFocused()) {
        dispatch(blockActions.clearDeletedIndex(key));
      }
    },
    [dispatch, key, navigation],
  );
  return useAppSelector(({block}) => block.deletedIndexes[key]?.list);
};

export const CarouselWithTemplate = (props: CarouselWithTemplateProps) => {
  const {id = '', componentTemplate: template} = props;
  const {listId} = usePressOrigin();
  const entries = toRecords(props.components) ?? [];
  // Include the entries, so that the deleted indexes don't apply to other entries after a refresh.
  const key = getListKey(`${id} ${JSON.stringify(entries)}`, listId);
  const deleted = useDeleted(key);
  if (!template) {
    return null;
  }
  const blocks = entries.map((entry, position) => ({
    position,
    // Fill the entry's values into the template.
    record: setBlockComponent(template, toRecord(entry[template.id ?? ''])),
  }));
  const visibleBlocks = blocks.filter(({position}) => !deleted?.includes(position));
  if (!visibleBlocks.length) {
    return null;
  }
  return (
    <ListCarousel
      data={visibleBlocks}
      renderItem={({position, record}) => (
        // `edition` tells new rows from old ones after a reload. It can stay 0 here, because new
        // entries get a new `key`.
        <BlockContextProvider listKey={key} indexItem={position} edition={0}>
          <Block record={record} givenProps={FORCE_VISIBLE} />
        </BlockContextProvider>
      )}
      style={[
        getTransformBlockStyle(props.blockStyle),
        deviceConfig.isTablet && getTransformBlockStyle(props.tabletStyle),
      ]}
      contentContainerStyle={getTransformBlockStyle(props.containerStyle)}
      testID={id}
    />
  );
};

import type {BlockRecord} from 'App/api/records/block';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Page} from 'App/components/ui/layout/Page';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {deviceConfig} from 'App/config/deviceConfig';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Blocks} from './Blocks';
import {Block, BlockContextProvider, NestedBlocks} from './NestedBlocks';
import {type BlockPageData, isTitle} from './useBlockPage';

type BlockPageProps = {
  page: BlockPageData;
  /** What the screen adds to the props of a block, such as a form's value. What the server sent wins. */
  getHostProps?: (record: BlockRecord) => object | undefined;
  /** In place of a page on which there is nothing. */
  empty?: ReactNode;
  testID?: string;
};

/** Rests at the lower edge of the screen. The server's style lays it over what scrolls there. */
const isPinned = ({props}: BlockRecord) => !!props?.isFooterBlock;
const unpin = ({props, ...record}: BlockRecord): BlockRecord => ({
  ...record,
  props: {...props, blockStyle: undefined, blockStyleDark: undefined},
});

/** A screen that a server composed: blocks below one another, of which a list of rows may be the last. */
export const BlockPage = ({page, getHostProps, empty, testID}: BlockPageProps) => {
  const {blocks, hasFailed, load} = page;
  useRetryWhenOnline(hasFailed && blocks ? load : undefined);

  if (!blocks) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader style={styles.loader} />;
  }
  if (!blocks.length && empty) {
    return empty;
  }
  const list = blocks.find(({component}) => component === 'List');
  const pinned = blocks.filter(isPinned).map(unpin);
  const records = blocks.filter(block => block !== list && !isPinned(block) && !isTitle(block));
  const others = records.length > 0 && (
    <View style={styles.others}>
      <BlockContextProvider isInScroll>
        <NestedBlocks records={records} />
      </BlockContextProvider>
    </View>
  );
  return (
    <BlockContextProvider
      types={Blocks}
      getHostProps={getHostProps}
      margin={deviceConfig.isTablet ? LAYOUT_INDENT : 0}
    >
      {list ? (
        <Page testID={testID}>
          <Block record={list} givenProps={{pageTop: others, refreshPage: load}} />
        </Page>
      ) : (
        <ScrollPage
          contentContainerStyle={deviceConfig.isTablet && ApplicationStyles.layoutPadding}
          refreshControl={<RefreshControl refreshing={false} onRefresh={load} />}
          testID={testID}
        >
          {others}
        </ScrollPage>
      )}
      {pinned.length > 0 && (
        <BottomBar>
          <NestedBlocks records={pinned} />
        </BottomBar>
      )}
    </BlockContextProvider>
  );
};

const styles = StyleSheet.create({loader: {flex: 1}, others: {paddingTop: 16, paddingBottom: 16}});

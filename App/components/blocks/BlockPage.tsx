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
  /** Adds props to a block, such as a field's value. Props from the server take precedence. */
  getHostProps?: (record: BlockRecord) => object | undefined;
  /** Shown if the page has no blocks. */
  empty?: ReactNode;
  testID?: string;
};

/** Whether the block stays at the bottom of the screen. */
const isPinned = ({props}: BlockRecord) => !!props?.isFooterBlock;
/** Removes the server's style, which would place a pinned block over the scrolling content. */
const unpin = ({props, ...record}: BlockRecord): BlockRecord => ({
  ...record,
  props: {...props, blockStyle: undefined, blockStyleDark: undefined},
});

/**
 * Server-driven screen with blocks in a column. If there is a `List` block, it comes last and
 * scrolls the whole page. Pinned blocks are in a bar at the bottom of the screen.
 */
export const BlockPage = ({page, getHostProps, empty, testID}: BlockPageProps) => {
  const {blocks, hasFailed, load} = page;
  // Retry here only if the page has blocks. Without blocks, the retry button below reloads the page
  // when the connection returns.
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

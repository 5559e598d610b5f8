import type {BlockRecord} from 'App/api/records/block';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {RefreshControl, StyleSheet, View} from 'react-native';
import {Blocks} from './Blocks';
import {Block, BlockSurroundingsProvider, NestedBlocks} from './NestedBlocks';
import type {BlockPageData} from './useBlockPage';

type BlockPageProps = {
  page: BlockPageData;
  /** What the screen adds to the props of a block, such as a form's value. What the server sent wins. */
  getHostProps?: (record: BlockRecord) => object | undefined;
  testID?: string;
};

/** A screen that a server composed: blocks below one another, of which a list of rows may be the last. */
export const BlockPage = ({page, getHostProps, testID}: BlockPageProps) => {
  const {blocks, hasFailed, load} = page;
  const isDarkMode = useIsDarkMode();
  useRetryWhenOnline(hasFailed && blocks ? load : undefined);

  if (!blocks) {
    return hasFailed ? (
      <RetryButton onPress={load} />
    ) : (
      <Loader isDarkMode={isDarkMode} style={styles.loader} />
    );
  }
  const ground = isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground;
  const list = blocks.find(({component}) => component === 'List');
  const others = (
    <BlockSurroundingsProvider isInScroll>
      <NestedBlocks records={blocks.filter(block => block !== list)} />
    </BlockSurroundingsProvider>
  );
  return (
    <BlockSurroundingsProvider types={Blocks} getHostProps={getHostProps}>
      {list ? (
        <View style={[ApplicationStyles.flex, ground]} testID={testID}>
          <Block record={list} givenProps={{pageTop: others}} />
        </View>
      ) : (
        <KeyboardScrollView
          style={ground}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          refreshControl={<RefreshControl refreshing={false} onRefresh={load} />}
          testID={testID}
        >
          {others}
        </KeyboardScrollView>
      )}
    </BlockSurroundingsProvider>
  );
};

const styles = StyleSheet.create({loader: {flex: 1}, content: {paddingVertical: 16}});

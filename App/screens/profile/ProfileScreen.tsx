import type {BlockRecord} from 'App/api/records/block';
import {BlockContextProvider, NestedBlocks} from 'App/components/blocks/NestedBlocks';
import {HEADER_COLLAPSE_DISTANCE, ProfileHeader} from 'App/components/profile/ProfilePerson';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Row} from 'App/components/ui/layout/Row';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useTopOnTabPress} from 'App/helpers/hooks/useTopOnTabPress';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {TrackedScrollView} from 'App/platform/scrolling/scrollAnimation';
import {selectIsUserMobileDeveloper} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Animated, type ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {profileBlocks, toBlockRecord} from './profileBlocks';
import {useProfilePage} from './useProfilePage';

type ProfilePage = ReturnType<typeof useProfilePage>;

type PinnedBlockProps = {
  record: BlockRecord;
  scrollY: Animated.Value;
};

/** Block that stays above the scrolling ones. The user's block collapses as the page scrolls. */
const PinnedBlock = ({record, scrollY}: PinnedBlockProps) =>
  record.component === 'Person' ? (
    <ProfileHeader {...record.props} scrollY={scrollY} />
  ) : (
    <NestedBlocks records={[record]} />
  );

/** Server-driven blocks. The first block of a signed-in user stays above the scrolling ones. */
const Blocks = ({blocks, isSignedIn, refresh}: ProfilePage) => {
  const [scrollY] = useState(() => new Animated.Value(0));
  const view = useRef<ScrollView>(null);
  useTopOnTabPress(view);
  const records = blocks.map(toBlockRecord);
  const pinned = isSignedIn ? records[0] : undefined;
  return (
    <BlockContextProvider types={profileBlocks}>
      {pinned && <PinnedBlock record={pinned} scrollY={scrollY} />}
      <TrackedScrollView
        ref={view}
        scrollY={scrollY}
        end={HEADER_COLLAPSE_DISTANCE}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.blocks}
        refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
        testID="profileScrollView"
      >
        <NestedBlocks records={pinned ? records.slice(1) : records} />
      </TrackedScrollView>
    </BlockContextProvider>
  );
};

const DeveloperRow = () => {
  const theme = useTheme();
  return useAppSelector(selectIsUserMobileDeveloper) ? (
    <Row
      title="🔧 Меню разработчика"
      onPress={() => getInstance()?.push('DeveloperMenu')}
      style={[styles.developer, {borderTopColor: theme.barBorder}]}
      testID="developerMenu"
    />
  ) : null;
};

const ProfileScreen = ({navigation}: ScreenProps<'Profile'>) => {
  const {top} = useSafeAreaInsets();
  const page = useProfilePage();
  const {blocks, isLoading, isSigningOut} = page;

  const refresh = useEffectEvent(page.refresh);
  useEffect(() => {
    navigation.setParams({refreshProfile: () => refresh()});
  }, [navigation]);

  const renderContent = () => {
    if (blocks.length && !isSigningOut) {
      return <Blocks {...page} />;
    }
    return isLoading || isSigningOut ? (
      <SkeletonLoader screen={skeletonLayouts.profile} />
    ) : (
      <RetryButton onPress={page.refresh} />
    );
  };
  return (
    <Page style={{paddingTop: top}}>
      <View style={[ApplicationStyles.flex, styles.content]}>{renderContent()}</View>
      <DeveloperRow />
    </Page>
  );
};

export default ProfileScreen;

const styles = StyleSheet.create({
  content: {overflow: 'hidden'},
  blocks: {rowGap: 16, paddingTop: 16, paddingBottom: 32},
  developer: {
    minHeight: 56,
    paddingHorizontal: 16,
    borderTopWidth: 1,
  },
});

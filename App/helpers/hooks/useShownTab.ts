type Tabbed = {
  navigation: {setParams(params: {tab?: string}): void};
  route: {params: {tab?: string}};
};

/** Which of a page's tabs is open, and what opens another. Its address names it: it is there after a reload. */
export const useShownTab = <Name extends string>(
  {navigation, route}: Tabbed,
  first: Name,
  ...others: Name[]
) => ({
  shown: others.find(name => name === route.params.tab) ?? first,
  onPress: (name: Name) => navigation.setParams({tab: name === first ? undefined : name}),
});

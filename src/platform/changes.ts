import type { Container, RenderGroup } from 'pixi.js';

/** Whether anything below a root has moved, come, gone or changed its look since it was last drawn. */
export function hasChanged({ renderGroup }: Container): boolean {
  return !renderGroup || groupHasChanged(renderGroup);
}

function groupHasChanged(group: RenderGroup): boolean {
  if (group.structureDidChange || group.childrenRenderablesToUpdate.index > 0) return true;
  for (const depth in group.childrenToUpdate) if (group.childrenToUpdate[depth].index > 0) return true;
  return group.renderGroupChildren.some(groupHasChanged);
}

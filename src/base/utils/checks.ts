/** Tests how a text begins; a form that needs a complete number looks at the length too. */
export function checkPhone(str: string | null | undefined): boolean {
  return /^1[3-9]\d{9}/.test(str ?? '');
}

export function checkEmail(str: string): boolean {
  return /^(\w-*\.*)+@(\w-?)+(\.\w{2,})+$/.test(str);
}

export function checkChineseChar(str: string): boolean {
  return /[\u4E00-\u9FA5]/.test(str);
}

/** The server's task lists are shared by several games. */
export function isTaskIDValid(taskID: number): boolean {
  if (taskID >= 1050 && taskID <= 1058) return false;
  return (taskID >= 1000 && taskID <= 1999) || (taskID >= 20000 && taskID <= 21998);
}
